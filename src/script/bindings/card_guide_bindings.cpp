#include "script/bindings/binding.h"

namespace quenza::bindings {

Table cardGuides() { return {}; }  // TODO(script)

}  // namespace quenza::bindings
