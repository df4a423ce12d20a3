#include "platform/java_records.h"

namespace quenza {
namespace {

JavaObject tokensOf(const JavaObject& login) { return login.objectField("token", "Ljava/util/Vector;"); }

_ePlatform platformOf(const JavaObject& record) { return static_cast<_ePlatform>(record.intField("platform")); }

TokenRet readToken(const JavaObject& source) {
  return {static_cast<TokenType>(source.intField("type")), source.textField("value"), source.longField("expiration")};
}

JavaObject newToken(const TokenRet& token) {
  JavaObject target = JavaObject::construct("com/zantorq/rilo/api/TokenRet");
  target.setField("type", static_cast<int>(token.type));
  target.setField("value", token.value);
  target.setField("expiration", token.expiration);
  return target;
}

}  // namespace

LoginRet readLoginRet(const JavaObject& source) {
  LoginRet record{.flag = static_cast<LoginFlag>(source.intField("flag")),
                  .desc = source.textField("desc"),
                  .platform = platformOf(source),
                  .open_id = source.textField("open_id"),
                  .user_id = source.textField("user_id"),
                  .pf = source.textField("pf"),
                  .pf_key = source.textField("pf_key")};
  const JavaObject tokens = tokensOf(source);
  for (int index = 0, count = tokens.size(); index < count; ++index)
    record.token.push_back(readToken(tokens.at(index)));
  return record;
}

WakeupRet readWakeupRet(const JavaObject& source) {
  return {source.intField("flag"), platformOf(source), source.textField("open_id"), source.textField("media_tag_name"),
          source.textField("desc")};
}

ShareRet readShareRet(const JavaObject& source) {
  return {platformOf(source), source.intField("flag"), source.textField("desc")};
}

SchedulingInfo readSchedulingInfo(const JavaObject& source) {
  return {source.textField("ip"), source.intField("port")};
}

void writeLoginRet(const LoginRet& record, JavaObject target) {
  target.setField("flag", static_cast<int>(record.flag));
  target.setField("desc", record.desc);
  target.setField("platform", static_cast<int>(record.platform));
  target.setField("open_id", record.open_id);
  target.setField("user_id", record.user_id);
  target.setField("pf", record.pf);
  target.setField("pf_key", record.pf_key);
  JavaObject tokens = tokensOf(target);
  for (const TokenRet& token : record.token) tokens.add(newToken(token));
}

void writeSchedulingInfo(const SchedulingInfo& record, JavaObject target) {
  target.setField("ip", record.ip);
  target.setField("port", record.port);
}

}  // namespace quenza
