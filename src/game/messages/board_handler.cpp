/*
 * Offers a board message to one topic after another until one takes it, and supplies the checks
 * and small effects that the topics' handlers are built from. The checks turn a server seat or a
 * square index into an object, or into null, which a handler tests before it changes anything. The
 * effects look their piece or square up again on each call, so a handler can call them without a
 * null test of its own.
 */
#include "game/messages/board_handler.h"

#include "base/log.h"
#include "game/popups/easy_mode_info_popup.h"
#include "rules/room_rules.h"
#include "rules/skill_manager.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"

namespace quenza {

Dispatch dispatchBoardMessage(CSceneGame& scene, Packet& packet) {
  static constexpr std::array kTopics{dispatchTurnMessage,     dispatchArrivalMessage, dispatchSquareMessage,
                                      dispatchMoneyMessage,    dispatchCardMessage,    dispatchAttackMessage,
                                      dispatchTollMarkMessage, dispatchNoticeMessage,  dispatchSideGameMessage,
                                      dispatchGameOverMessage};
  // Both must exist before a topic is tried, because making a BoardHandler dereferences the board
  // and the map data to bind its references.
  if (!inGame().getObjectBoard() || !inGame().getMapData()) return Dispatch::Declined;
  for (const auto dispatch : kTopics) {
    // Only NoHandler passes the message on. A topic that knows the message but drops it also ends
    // the search.
    if (const Dispatch result = dispatch(scene, packet); result != Dispatch::NoHandler) return result;
  }
  return Dispatch::NoHandler;
}

bool refuseMessage(MessageId id) {
  logWarning("Dropped message {}: a seat, square or amount is out of range", static_cast<int>(id));
  return false;
}

bool isAmount(WireAmount money) { return std::abs(money) < WireAmount::kLimit; }

bool hasValidOwner(const stSTRUCT_INFO& state) {
  // The owner field is looked at only when the square is owned, so a free square may carry any
  // value there.
  return !state.owned || global().GetPNum_ByServPN(state.owner) != kNoSeat;
}

bool haveValidOwners(std::span<const stSTRUCT_INFO> states, const std::vector<CObjectBlock*>& squares) {
  return std::ranges::all_of(squares, [&](const CObjectBlock* square) {
    // The states are looked up by the square's own index, not by its place in the list. The size
    // test comes first and guards the subscript: with 32 states, index 32 gives false and nothing
    // is read.
    return square->getIndex() < std::ssize(states) && hasValidOwner(states[square->getIndex()]);
  });
}

CObjectBlock* BoardHandler::squareFor(int index, const stSTRUCT_INFO& state) {
  return hasValidOwner(state) ? squareAt(index) : nullptr;
}

CObjectBlock* BoardHandler::squareUnder(int serverSeat) {
  const CObjectPlayer* piece = pieceOf(serverSeat);
  return piece ? squareAt(piece->m_curPos) : nullptr;
}

bool BoardHandler::isOwnedBy(const CObjectBlock& square, int serverSeat) {
  return square.getStructInfo().owned && square.getStructInfo().owner == serverSeat;
}

bool BoardHandler::isOwnedBySideOf(const CObjectBlock& square, int serverSeat) {
  return square.getStructInfo().owned && !global().checkEnemyBySvrPnum(square.getStructInfo().owner, serverSeat);
}

std::optional<SkillEffect> BoardHandler::effectOfSkill(int skill) {
  // Both a skill of 0 or less and an id that the catalogue does not know end as an empty optional,
  // which compares unequal to every effect, so callers can compare without testing first.
  const _SKILL_UID_INFO* info = skill > 0 ? skillCatalogue().GetSkillUIDInfo(skill) : nullptr;
  return info ? std::optional(info->effect) : std::nullopt;
}

void BoardHandler::showBubble(int serverSeat, int bubble, int durationMs, int delay) const {
  // The order of the arguments differs: the piece takes the delay first and the duration last.
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ALARM(delay, scene_, bubble, durationMs);
}

void BoardHandler::showLuckyItem(int serverSeat, int skill, int delay) const {
  if (skill > 0 && pieceOf(serverSeat)) board_.BOARD_HUD_LUCKY_EFFECT(delay, scene_, seatOf(serverSeat), skill);
}

void BoardHandler::showIcon(int square, int icon, int delay) const {
  if (CObjectBlock* block = squareAt(square)) block->BLOCK_EFFECT_CHANCECARD_ICON(delay, scene_, icon);
}

void BoardHandler::cheer(int serverSeat, int delay) const {
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ACTIVITY_SUCCESS(delay, scene_);
}

void BoardHandler::grieve(int serverSeat, int delay) const {
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ACTIVITY_FAIL(delay, scene_);
}

void BoardHandler::playVoice(SE usual, SE inSpace) { playEffect(room().mapKind == kSpaceMap ? inSpace : usual); }

void BoardHandler::showTip(GUIDETYPE tip) { cEasyModeInfoPopup::ShowEasyModeInfoPopup(tip); }

void BoardHandler::showTipInEasyMode(GUIDETYPE tip) {
  if (global().getSelectSeedType() == kEasyStake) showTip(tip);
}

}  // namespace quenza
