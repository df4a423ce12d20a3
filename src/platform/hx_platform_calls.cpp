// HxPlatform's calls into Java.
#include <algorithm>

#include "base/log.h"
#include "platform/hx_platform.h"
#include "platform/java_records.h"

namespace quenza {
namespace {

constexpr auto kApiClass = "com/zantorq/rilo/api/HxPlatform";
constexpr auto kBytesType = "[B";

struct JavaClass {
  const char* name;
  const char* type;
};

constexpr JavaClass kPlatformEnum{"com/zantorq/rilo/consts/EPlatform", "Lcom/zantorq/rilo/consts/EPlatform;"};
constexpr JavaClass kApiNameEnum{"com/zantorq/rilo/jv/ApiName", "Lcom/zantorq/rilo/jv/ApiName;"};
constexpr JavaClass kLoginRet{"com/zantorq/rilo/api/LoginRet", "Lcom/zantorq/rilo/api/LoginRet;"};
constexpr JavaClass kSchedulingInfo{"com/zantorq/rilo/schedule/SchedulingInfo",
                                    "Lcom/zantorq/rilo/schedule/SchedulingInfo;"};

// Logs the call with its first text, which is a title, a tag or a path. No token is ever an argument.
const char* announced(const char* method, const jni::Arguments& arguments = {}) {
  const auto text = std::ranges::find_if(arguments, [](auto& any) { return std::holds_alternative<std::string>(any); });
  logInfo("HxPlatform::{} {}", method, text == arguments.end() ? "" : std::get<std::string>(*text));
  return method;
}

void tell(const char* method, const jni::Arguments& arguments = {}) {
  jni::callVoid(kApiClass, announced(method, arguments), arguments);
}

bool ask(const char* method, const jni::Arguments& arguments = {}) {
  return jni::callBool(kApiClass, announced(method, arguments), arguments).value_or(false);
}

std::string askText(const char* method) { return jni::callString(kApiClass, announced(method)).value_or(""); }

JavaObject enumConstant(JavaClass enumClass, int number) {
  return JavaObject(jni::callObject(enumClass.name, "getEnum", {number}, enumClass.type));
}

bool askAbout(const char* method, JavaClass enumClass, int number) {
  return ask(method, {enumConstant(enumClass, number).as(enumClass.type)});
}

int lengthOf(std::string_view bytes) { return static_cast<int>(bytes.size()); }

}  // namespace

void HxPlatform::HxLogin(_ePlatform platform) {
  const int number = static_cast<int>(platform);
  logInfo("HxPlatform::HxLogin platform:{}", number);
  jni::callVoid(kApiClass, "HxLogin", {enumConstant(kPlatformEnum, number).as(kPlatformEnum.type)});
}

void HxPlatform::HxRefreshTkToken() { tell("HxRefreshTkToken"); }

bool HxPlatform::HxLogout() { return ask("HxLogout"); }

_ePlatform HxPlatform::HxGetLoginRecord(LoginRet& record) {
  const JavaObject filled = JavaObject::construct(kLoginRet.name);
  jni::callInt(kApiClass, "HxGetLoginRecord", {filled.as(kLoginRet.type)});
  record = readLoginRet(filled);
  logInfo("HxPlatform::HxGetLoginRecord has pf: {}, has open id: {}", !record.pf.empty(), !record.open_id.empty());
  return record.platform;
}

void HxPlatform::HxSetPermission(int permission) { tell("HxSetPermisson", {permission}); }

std::string HxPlatform::HxGetPf() { return askText("HxGetPf"); }

std::string HxPlatform::HxGetPfKey() { return askText("HxGetPfKey"); }

void HxPlatform::HxSendToTamrik(int scene, const std::string& title, const std::string& desc, const std::string& url,
                                const std::string& mediaTagName, std::string_view thumb) {
  tell("HxSendToTamrik",
       {scene, title, desc, url, mediaTagName, JavaObject::ofBytes(thumb).as(kBytesType), lengthOf(thumb)});
}

void HxPlatform::HxSendToTamrikWithPhoto(int scene, const std::string& mediaTagName, std::string_view image) {
  tell("HxSendToTamrikWithPhoto", {scene, mediaTagName, JavaObject::ofBytes(image).as(kBytesType), lengthOf(image)});
}

void HxPlatform::HxSendToJv(int scene, const std::string& title, const std::string& desc, const std::string& url,
                            const std::string& imageUrl) {
  tell("HxSendToJv", {scene, title, desc, url, imageUrl, lengthOf(imageUrl)});
}

void HxPlatform::HxSendToJvWithPhoto(int scene, const std::string& filePath) {
  tell("HxSendToJvWithPhoto", {scene, filePath});
}

bool HxPlatform::HxIsPlatformInstalled(_ePlatform platform) {
  return askAbout("HxIsPlatformInstalled", kPlatformEnum, static_cast<int>(platform));
}

bool HxPlatform::HxIsPlatformSupportApi(_ePlatform platform) {
  return askAbout("HxIsPlatformSupportApi", kPlatformEnum, static_cast<int>(platform));
}

bool HxPlatform::HxCheckApiSupport(int api) { return askAbout("HxCheckApiSupport", kApiNameEnum, api); }

std::string HxPlatform::HxGetVersion() { return askText("HxGetVersion"); }

std::string HxPlatform::HxGetChannelId() { return askText("HxGetChannelId"); }

std::string HxPlatform::HxGetRegisterChannelId() { return askText("HxGetRegisterChannelId"); }

bool HxPlatform::HxFeedback(const std::string& game, const std::string& text) {
  return ask("HxFeedback", {game, text});
}

void HxPlatform::HxEnableCrashReport(bool first, bool second) { tell("HxEnableCrashReport", {first, second}); }

void HxPlatform::HxReportEvent(const std::string& name, const std::string& body, bool realTime) {
  tell("HxReportEvent", {name, body, realTime});
}

void HxPlatform::HxTestSpeed(std::span<const std::string> addresses) {
  tell("HxTestSpeed", {JavaObject::ofTexts(addresses).as("Ljava/util/ArrayList;")});
}

int HxPlatform::HxGetBestSchedulingIp(SchedulingInfo& info, std::span<const std::string> addresses) {
  constexpr int kFailed = -1;
  const JavaObject best = JavaObject::construct(kSchedulingInfo.name);
  const JavaObject list = JavaObject::ofTexts(addresses);
  const std::optional<int> result =
      jni::callInt(kApiClass, "HxGetBestSchedulingIp", {best.as(kSchedulingInfo.type), list.as("Ljava/util/List;")});
  info = readSchedulingInfo(best);
  logInfo("HxGetBestSchedulingIp  ip:{}; port: {}", info.ip, info.port);
  return result.value_or(kFailed);
}

}  // namespace quenza
