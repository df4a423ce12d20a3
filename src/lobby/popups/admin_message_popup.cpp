/*
 * Builds a scrolling column of text notices. pushMessage collects the texts, then createNotice
 * makes one slot per text and stacks them in the popup's layer, so it has to run after init and
 * after the last push.
 */
#include "lobby/popups/admin_message_popup.h"

#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr auto kSlotText = "<text>index3";
constexpr float kNoticeSpacing = 10;

}  // namespace

bool cAdminMessageSlot::InitAdminMessageSlot(std::string_view text) {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, "server_notice4_1")) return false;
  setText(kSlotText, text);
  if (CCVxFont* font = label(kSlotText)) font->setVerticalAlignment(CCVxFont::VertAlignment::Bottom);
  // Measured from the label, so this has to follow setText. The getters cut off fractions: a text
  // 31.8 high gives a slot 31 high.
  setContentSize({static_cast<float>(GetWidth()), static_cast<float>(GetHeight())});
  return true;
}

Size cAdminMessageSlot::textSize() const {
  return label(kSlotText) ? label(kSlotText)->getTextBounding().size : Size{};
}

bool cAdminMessagePopup::init() { return build(kLobbyNoticeFile, "server_notice4", "<btn>notice1"); }

void cAdminMessagePopup::createNotice() {
  std::vector<Node*> slots;
  slots.reserve(texts_.size());
  for (const std::string& text : texts_) slots.push_back(cAdminMessageSlot::node(text));
  setTargetScrollLayer(showScrolling(*this, "<layer>layer", stackVertically(slots, kNoticeSpacing)));
}

}  // namespace quenza
