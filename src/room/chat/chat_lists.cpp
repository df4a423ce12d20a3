// The chat window's two lists: the history and the quick phrases.
#include "room/chat/chat_fields.h"
#include "room/chat/room_chat_popup.h"
#include "state/global.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kLogPlace = "<layer>chatList";
constexpr auto kMacroPlace = "<layer>chatMacroList";
constexpr int kListDepth = 1;

// Needs at least one row and a first row that is not null, because its size becomes the cell size
// for the whole list.
Node* listOf(const std::vector<CCVxUILayerEx*>& rows) {
  return createListContent({rows.begin(), rows.end()}, {.cell = rows.front()->getLayoutBounds().size});
}

}  // namespace

void cRoomChatPopup::UpdateChat() {
  if (m_RoomChatMode != roomChatMode::Chat) return;
  makeChatLog();
  makeMacroButtons();
}

void cRoomChatPopup::makeChatLog() {
  std::vector<CCVxUILayerEx*> rows;
  for (const _ChatInfo& line : global().getChatList())
    rows.push_back(cChatField::node(line.mine, line.name, line.text));
  // An existing list is kept and given new content. It is created only once there is a line to
  // show, since addList() returns null for an empty history.
  if (m_ChatScrollLayer)
    return m_ChatScrollLayer->AppendScroll(listOf(rows), rows.front()->getLayoutBounds().size.height);
  m_ChatScrollLayer = addList(kLogPlace, rows);
  // Only a newly made list is sent to its end here, where the latest lines are.
  if (m_ChatScrollLayer) m_ChatScrollLayer->EndScroll();
}

void cRoomChatPopup::makeMacroButtons() {
  const auto insert = [this](const std::string& text) { setInput(text); };
  // The button for writing phrases always comes first, followed by the player's own phrases and
  // then the fixed ones. Empty slots of userMacros_ get no row.
  std::vector<CCVxUILayerEx*> rows{cChatMacroField::addButton([this] { beginEditingMacros(); })};
  for (const std::string& macro : userMacros_) {
    if (!macro.empty()) rows.push_back(cChatMacroField::userPhrase(macro, insert));
  }
  for (int index = 0; index < cChatMacroField::kFixedPhraseCount; ++index) {
    rows.push_back(cChatMacroField::fixedPhrase(index, insert));
  }
  // Unlike the history, this list is rebuilt each time, so the old one has to go before the new
  // one takes its place.
  getUIRoot()->removeChild(m_MacroScrollLayer);
  m_MacroScrollLayer = addList(kMacroPlace, rows);
}

void cRoomChatPopup::removeLists() {
  getUIRoot()->removeChild(m_ChatScrollLayer);
  getUIRoot()->removeChild(m_MacroScrollLayer);
  // Without this, makeChatLog() would go on filling the list that was just taken off the screen
  // instead of making a new one.
  m_ChatScrollLayer.reset();
}

// What the keyboard leaves of a list's place.
Rect cRoomChatPopup::listArea(std::string_view control) const {
  const ControlProperty* place = m_ChatList->getControlProperty(control);
  Rect area = place ? place->layoutRect : Rect{};
  // The bottom rises by as much as the height shrinks, so the top edge stays put: a place at 100
  // with height 400 and a keyboard of 250 becomes 350 with height 150, and the top remains at 500.
  area.origin.y += keyboardHeight_;
  area.size.height -= keyboardHeight_;
  return area;
}

cClippingScrollLayer* cRoomChatPopup::addList(std::string_view control, const std::vector<CCVxUILayerEx*>& rows) {
  if (rows.empty() || !rows.front()) return nullptr;
  auto* list =
      cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, listArea(control), listOf(rows));
  getUIRoot()->addChild(list, kListDepth);
  // On the board the popup is asked ahead of ordinary buttons, and would swallow the touches meant for its own.
  if (getTouchPriority() != kMenuTouchPriority) changeTouchPriority(getTouchPriority());
  return list;
}

void cRoomChatPopup::resizeChatArea(KeyboardInfo keyboard) {
  // Must be set before the areas are worked out, as listArea() reads it. A hidden keyboard counts
  // as 0, whatever height it reports.
  keyboardHeight_ = keyboard.shown ? keyboard.height : 0;
  if (m_ChatScrollLayer) m_ChatScrollLayer->UpdateClippingRect(listArea(kLogPlace));
  if (!m_MacroScrollLayer) return;
  m_MacroScrollLayer->UpdateClippingRect(listArea(kMacroPlace));
  m_MacroScrollLayer->StartScroll();
}

}  // namespace quenza
