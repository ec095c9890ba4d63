Pod::Spec.new do |s|
  s.name           = 'VelmarketWifi'
  s.version        = '1.0.0'
  s.summary        = 'The Wi-Fi that the phone is on, and how it joins another one'
  s.homepage       = 'https://www.velmarket.example'
  s.license        = 'Proprietary'
  s.author         = 'Velmarket'
  s.platforms      = { :ios => '16.4' }
  s.source         = { git: '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'

  s.source_files = '**/*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
