Pod::Spec.new do |s|
  s.name = 'KtPush'
  s.version = '0.1.0'
  s.summary = 'Notifications by Alibaba Cloud mobile push'
  s.license = 'MIT'
  s.author = 'Kolta'
  s.homepage = 'https://example.com'
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.source = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.dependency 'AlicloudPush', '~> 3.2'
  s.source_files = '**/*.{h,m,mm,swift}'
end
