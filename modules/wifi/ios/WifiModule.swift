import ExpoModulesCore
import NetworkExtension

public class WifiModule: Module {
  public func definition() -> ModuleDefinition {
    Name("VelmarketWifi")

    // Nothing for a network that the app may not know of.
    AsyncFunction("getNetwork") { (promise: Promise) in
      NEHotspotNetwork.fetchCurrent { network in
        promise.resolve(network?.ssid ?? "")
      }
    }

    // The customer is asked first, and counts as agreed also for a network that isn't in range.
    AsyncFunction("join") { (ssid: String, password: String, promise: Promise) in
      let network = password.isEmpty
        ? NEHotspotConfiguration(ssid: ssid)
        : NEHotspotConfiguration(ssid: ssid, passphrase: password, isWEP: false)
      NEHotspotConfigurationManager.shared.apply(network) { error in
        let isOnIt = (error as NSError?)?.code == NEHotspotConfigurationError.alreadyAssociated.rawValue
        promise.resolve(isOnIt ? "joined" : error == nil ? "agreed" : "refused")
      }
    }
  }
}
