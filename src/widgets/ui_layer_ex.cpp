/*
 * Builds styled font nodes for text controls whose script names a string table entry, and logs an
 * id that the table lacks. The layer's visibility change goes through CCVxUILayer only while
 * recursive touch is enabled.
 */
#include "widgets/ui_layer_ex.h"

#include "base/log.h"
#include "state/string_table.h"

namespace quenza {
namespace {

// Layouts may also hold a literal text, such as "0" or "VS".
bool looksLikeStringId(std::string_view text) {
  // The size test keeps out a lone "s": the digit search would find nothing after it and report a
  // match.
  return text.size() > 1 && text[0] == 's' && text.find_first_not_of("0123456789", 1) == std::string_view::npos;
}

}  // namespace

CCVxFont* createStringTableText(const CCVxUILayer::ControlProperty& property) {
  const XScript* script = property.track->GetDataAsScript();
  if (!script || !property.isType("text")) return nullptr;
  cStringTable* table = cStringTable::sharedClass();
  if (table->getTableData(script->text)) return table->getFont(script->text, property.rect.size);
  if (looksLikeStringId(script->text)) logMissing("No string {} for the control {}", script->text, property.name);
  return nullptr;
}

void CCVxUILayerEx::setIsVisible(bool visible) {
  if (getRecursiveTouchEnabled()) {
    CCVxUILayer::setIsVisible(visible);
  } else {
    CCVxLayer::setIsVisible(visible);  // NOLINT(bugprone-parent-virtual-call): leaves touch handling alone.
  }
}

}  // namespace quenza
