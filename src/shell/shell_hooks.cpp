/*
 * Built on the first call, so no caller meets it unconstructed.
 */
#include "shell/shell_hooks.h"

namespace quenza {

ShellHooks& shellHooks() {
  static ShellHooks hooks;
  return hooks;
}

}  // namespace quenza
