// The native half of the publisher's SDK. Its Hx calls go to the Java class of the same name, from any thread, and do
// nothing without a Java side. The observer and the kept notices belong to the frame thread.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "platform/sdk_records.h"

struct JavaVM_;

namespace quenza {

class HxPlatformObserver {
 public:
  virtual ~HxPlatformObserver() = default;
  virtual void OnLoginNotify(const LoginRet& result) = 0;
  virtual void OnShareNotify(const ShareRet& result) = 0;
  virtual void OnWakeupNotify(const WakeupRet& result) = 0;
};

class HxPlatform {
 public:
  static HxPlatform* GetInstance() { return &m_Instance; }

  // Either may be null.
  void init(JavaVM_* vm, HxPlatformObserver* observer);
  void setVM(JavaVM_* vm);
  // Delivers at most one kept notice, a wake-up before a login.
  void HxSetObserver(HxPlatformObserver* observer);
  HxPlatformObserver* GetObserver() const { return observer_; }

  // Without an observer the newest login and the newest wake-up are kept, and share notices are dropped.
  void notify(const LoginRet& result);
  void notify(const WakeupRet& result);
  void notify(const ShareRet& result);
  void setLoginRet(const LoginRet& result);
  void setWakeup(const WakeupRet& result);
  const std::optional<LoginRet>& getLoginRet() const { return keptLogin_; }
  const std::optional<WakeupRet>& getWakeup() const { return keptWakeup_; }

  // Logging in. HxLogin and HxRefreshTkToken are answered by a login notice.
  void HxLogin(_ePlatform platform);
  void HxRefreshTkToken();
  bool HxLogout();
  _ePlatform HxGetLoginRecord(LoginRet& record);
  void HxSetPermission(int permission);
  std::string HxGetPf();
  std::string HxGetPfKey();

  // Sharing on the chat app, which takes pictures as bytes, and on the messenger.
  void HxSendToTamrik(int scene, const std::string& title, const std::string& desc, const std::string& url,
                      const std::string& mediaTagName, std::string_view thumb);
  void HxSendToTamrikWithPhoto(int scene, const std::string& mediaTagName, std::string_view image);
  void HxSendToJv(int scene, const std::string& title, const std::string& desc, const std::string& url,
                  const std::string& imageUrl);
  void HxSendToJvWithPhoto(int scene, const std::string& filePath);

  // The device and the SDK itself.
  bool HxIsPlatformInstalled(_ePlatform platform);
  bool HxIsPlatformSupportApi(_ePlatform platform);
  bool HxCheckApiSupport(int api);
  std::string HxGetVersion();
  std::string HxGetChannelId();
  std::string HxGetRegisterChannelId();

  // Reports and measurements.
  bool HxFeedback(const std::string& game, const std::string& text);
  void HxEnableCrashReport(bool first, bool second);
  void HxReportEvent(const std::string& name, const std::string& body, bool realTime);
  void HxTestSpeed(std::span<const std::string> addresses);
  int HxGetBestSchedulingIp(SchedulingInfo& info, std::span<const std::string> addresses);

 private:
  static HxPlatform m_Instance;

  HxPlatformObserver* observer_ = nullptr;
  std::optional<LoginRet> keptLogin_;
  std::optional<WakeupRet> keptWakeup_;
};

}  // namespace quenza
