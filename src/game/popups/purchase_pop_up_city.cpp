// CPurchasePopUp: the choice of land and buildings.
#include <algorithm>

#include "base/text.h"
#include "board/bubbles.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "game/popups/popup_helpers.h"
#include "game/popups/purchase_pop_up.h"
#include "rules/rgn_info.h"
#include "state/global.h"

namespace quenza {

// One kind's tile. Its controls are all named after `stem`, except for the two padlocks.
struct PurchaseRow {
  enPROPERTY_KIND kind;
  std::string_view stem;
  std::string_view oneLapLock;
  std::string_view twoLapsLock;

  std::string control(std::string_view type, std::string_view suffix = {}) const {
    return std::string(type).append(stem).append(suffix);
  }
  std::string button() const { return control("<btn>"); }
};

namespace {

constexpr std::array<PurchaseRow, 4> PurchaseCtrl{{
    {enPROPERTY_KIND::Land, "land", "", ""},
    {enPROPERTY_KIND::Villa, "villa", "", ""},
    {enPROPERTY_KIND::Building, "building", "<_scene>limitBuilding", "<_scene>limitBuilding1"},
    {enPROPERTY_KIND::Hotel, "hotel", "<_scene>limitHotel", "<_scene>limitHotel1"},
}};

constexpr int kBubbleMs = 4000;
constexpr Color3 kUnavailableTint{128, 128, 128};

template <class Price>
int64_t sumOver(const stSTRUCT_CELL& kinds, Price price) {
  int64_t sum = 0;
  for (const PurchaseRow& row : PurchaseCtrl) {
    if (IsStructBuild(kinds, row.kind)) sum += price(row.kind);
  }
  return sum;
}

}  // namespace

void CPurchasePopUp::set(int square) {
  if (!openOffer(PopupType::Purchase, "popBuyCity", square)) return;
  // Land is no choice of its own: it comes with any purchase.
  if (stateOf(enPROPERTY_KIND::Land) != RowState::Built) SetStructBuild(chosen_, enPROPERTY_KIND::Land);
  for (const PurchaseRow& row : PurchaseCtrl) {
    if (layout_->button(row.button()) && stateOf(row.kind) == RowState::Free) SetStructBuild(chosen_, row.kind);
  }
  if (getRealBuyPrice() != 0) return refresh();

  answer(false);
  autoRemove();
  block().BLOCK_ALARM(0, nullptr, Bubble::NoCityToBuildOn, kBubbleMs);
}

void CPurchasePopUp::virtualPurchaseBtn(Node* sender, const std::string& command) {
  const auto row =
      std::ranges::find_if(PurchaseCtrl, [&](auto& it) { return equalsIgnoringCase(command, it.button()); });
  if (row == PurchaseCtrl.end()) return PurchaseOffer::onCommand(sender, command);
  if (row->kind != enPROPERTY_KIND::Land) toggle(row->kind);
}

void CPurchasePopUp::toggle(enPROPERTY_KIND kind) {
  const RowState state = stateOf(kind);
  if (state == RowState::Free) SetStructBuild(chosen_, kind);
  if (state == RowState::Chosen && !scriptOverlayIsUp()) SetStructEmpty(chosen_, kind);
  refresh();
}

int64_t CPurchasePopUp::getDefaultBuyPrice() const {
  return sumOver(chosen_, [this](enPROPERTY_KIND kind) { return block().getDefaultStructPrice(kind); });
}

int64_t CPurchasePopUp::getRealBuyPrice() const {
  return sumOver(chosen_, [this](enPROPERTY_KIND kind) { return block().getRealStructPrice(kind); });
}

int64_t CPurchasePopUp::getTollPrice() const {
  const auto toll = [this](enPROPERTY_KIND kind) { return block().getRule().prices(kind).toll; };
  return sumOver(block().getStructInfo().cell, toll) + sumOver(chosen_, toll);
}

int CPurchasePopUp::lapsToGo(enPROPERTY_KIND kind) const {
  const CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat);
  const int needed = global().getRgnInfo()->GetLimitBuild(global().getRoomInfo()->mapKind, kind);
  return needed - (piece ? piece->m_roundCount : 0);
}

CPurchasePopUp::RowState CPurchasePopUp::stateOf(enPROPERTY_KIND kind) const {
  if (IsStructBuild(block().getStructInfo(), kind)) return RowState::Built;
  if (IsStructBuild(chosen_, kind)) return RowState::Chosen;
  if (lapsToGo(kind) > 0) return RowState::NeedsLaps;
  return myCash() - getRealBuyPrice() < block().getRealStructPrice(kind) ? RowState::TooDear : RowState::Free;
}

void CPurchasePopUp::setPurchaseBtn(const PurchaseRow& row) {
  using enum RowState;
  const RowState state = stateOf(row.kind);
  const bool land = row.kind == enPROPERTY_KIND::Land;
  const bool unavailable = state == NeedsLaps || state == TooDear;
  const int laps = state == NeedsLaps ? lapsToGo(row.kind) : 0;

  layout_->setControlEnabled(row.button(), !land && (state == Chosen || state == Free));
  for (const std::string& name : {row.button(), row.control("<_scene>", "Picture")}) {
    if (Node* control = layout_->getControl(name)) control->setColor(unavailable ? kUnavailableTint : Color3{});
  }
  setSceneCtrlisVisible(row.control("<_scene>", "Check"), state == Free);
  setSceneCtrlisVisible(row.control("<_scene>", "Check1"), state == Chosen && !land);
  setSceneCtrlisVisible(row.control("<_scene>", "text"), state == Built || land);
  setSceneCtrlisVisible(row.control("<_text>", "text_b"), state == Built);
  setSceneCtrlisVisible(row.control("<_text>", "text_y"), state == Chosen);
  setSceneCtrlisVisible(row.control("<text>", "disable_money"), state == TooDear);
  setSceneCtrlisVisible(row.control("<text>", "disable_turn"), state == NeedsLaps);
  layout_->formatControlText(row.control("<text>", "disable_turn"), laps);
  setSceneCtrlisVisible(row.oneLapLock, laps == 1);
  setSceneCtrlisVisible(row.twoLapsLock, laps == 2);

  setSceneCtrlisVisible(row.control("<_text>", "Cost"), state != Built);
  setSceneCtrlisVisible(row.control("<_text>", "Cost_b"), state == Built);
  showMoney(row.control("<_text>", state == Built ? "Cost_b" : "Cost"), block().getDefaultStructPrice(row.kind));
}

void CPurchasePopUp::refresh() {
  for (const PurchaseRow& row : PurchaseCtrl) setPurchaseBtn(row);
  showBill("<_text>buyCost", getDefaultBuyPrice());
  showMoney("<text>tollsValue", getTollPrice());
}

}  // namespace quenza
