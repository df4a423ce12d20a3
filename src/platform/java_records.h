// Copies the SDK's records between their Java and their native form.
#pragma once

#include "platform/java_object.h"
#include "platform/sdk_records.h"

namespace quenza {

LoginRet readLoginRet(const JavaObject& source);
WakeupRet readWakeupRet(const JavaObject& source);
ShareRet readShareRet(const JavaObject& source);
SchedulingInfo readSchedulingInfo(const JavaObject& source);

// Adds the tokens to those that the target has.
void writeLoginRet(const LoginRet& record, JavaObject target);
void writeSchedulingInfo(const SchedulingInfo& record, JavaObject target);

}  // namespace quenza
