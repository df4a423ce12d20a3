#include "script/bindings/binding.h"

namespace quenza::bindings {

Table luckyItemGuides() { return {}; }  // TODO(script)

}  // namespace quenza::bindings
