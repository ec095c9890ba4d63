package com.velmarket.wifi

import android.annotation.SuppressLint
import android.app.Activity
import android.content.Context
import android.content.Intent
import android.net.wifi.WifiManager
import android.net.wifi.WifiNetworkSuggestion
import android.provider.Settings
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val JOIN = 5404

// What replaces the old calls needs newer phones than the app does.
@Suppress("DEPRECATION")
class WifiModule : Module() {
  /** Waits for the customer's answer. */
  private var joining: Promise? = null

  private val wifi: WifiManager
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.applicationContext.getSystemService(Context.WIFI_SERVICE) as WifiManager
    }

  override fun definition() = ModuleDefinition {
    Name("VelmarketWifi")

    AsyncFunction<Boolean>("isEnabled") { wifi.isWifiEnabled }

    // "<unknown ssid>" where the phone is on none, or the app may not know.
    AsyncFunction<String>("getNetwork") { wifi.connectionInfo.ssid.removeSurrounding("\"") }

    AsyncFunction<List<String>>("getNetworksInRange") { wifi.scanResults.map { it.SSID } }

    // The system asks the customer, saves the network and joins it. One that is saved already counts as agreed to.
    AsyncFunction("join") { ssid: String, password: String, promise: Promise ->
      joining = promise
      appContext.throwingActivity.startActivityForResult(requestFor(ssid, password), JOIN)
    }

    OnActivityResult { _, (requestCode, resultCode) ->
      if (requestCode == JOIN) {
        joining?.resolve(if (resultCode == Activity.RESULT_OK) "agreed" else "refused")
        joining = null
      }
    }
  }

  /** Android 11 and later know it. The app asks no older one. */
  @SuppressLint("NewApi")
  private fun requestFor(ssid: String, password: String): Intent {
    val network = WifiNetworkSuggestion.Builder().setSsid(ssid)
    if (password.isNotEmpty()) network.setWpa2Passphrase(password)
    return Intent(Settings.ACTION_WIFI_ADD_NETWORKS)
      .putParcelableArrayListExtra(Settings.EXTRA_WIFI_NETWORK_LIST, arrayListOf(network.build()))
  }
}
