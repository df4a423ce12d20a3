// The chance card that a player keeps, lying beside that player's panel.
#include <algorithm>

#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "protocol/chance_card.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

// Shows the chance card each player keeps and plays an effect when it is spent. updateHeldCard
// compares the player's card with the one last shown for that seat, and on a change replaces the
// sprite or hands the old card to playCardUse. Both build their sprites from a scene name made of
// the corner's letter, the look and the card's name. Calling it again with an unchanged card
// leaves the sprite in place, apart from hiding it once the player is bankrupt.
struct KeptCard {
  ChanceCard card;
  std::string_view name;
  bool hasLuckyLook;
};

constexpr std::array<KeptCard, 5> kKeptCards{{
    {ChanceCard::Escape, "Escape", false},
    {ChanceCard::Shield, "Shield", true},
    {ChanceCard::Angel, "Angel", true},
    {ChanceCard::HalfToll, "Discount", false},
    {ChanceCard::FreePass, "Free", true},
}};

CCVxSpriteACT* cardSprite(HeldCardLook look, int card, int seat) {
  const std::string name = CObjectBoard::getChanceCardSceneName(look, card, CObjectBoard::GetGamePositionByPNum(seat));
  return name.empty() ? nullptr : playingSprite(kHeldCardFile, name, kTableOffset);
}

// Cards that are handed out before the first move make no sound.
bool isBeforeFirstMove(int turnSeat) {
  // Both tests are needed: the turn count alone stays at its limit after the first player has
  // moved.
  const ROOMINFO& room = *global().getRoomInfo();
  const CObjectPlayer* piece = inGame().getObjectPlayer(turnSeat);
  return room.turnsLeft == room.turnLimit && piece && piece->m_curPos == 0;
}

}  // namespace

std::string CObjectBoard::getChanceCardSceneName(HeldCardLook look, int card, int corner) {
  if (corner < 0 || corner >= kMaxSeats) return {};
  const std::string letter(1, static_cast<char>('a' + corner));
  // Corner 0 sees which card it holds, while the others show a common picture: a Shield is
  // a_Shield at corner 0 but c_Card at corner 2. Once used it is named at any corner, as in
  // cUse_Shield.
  if (look == HeldCardLook::Held && corner != 0) return letter + "_Card";
  const auto kept = std::ranges::find(kKeptCards, static_cast<ChanceCard>(card), &KeptCard::card);
  if (kept == kKeptCards.end()) return {};
  const std::string name(kept->name);
  switch (look) {
    case HeldCardLook::Held: return letter + "_" + name;
    case HeldCardLook::Used: return letter + "Use_" + name;
    case HeldCardLook::UsedByLuckyItem: return kept->hasLuckyLook ? letter + "Use_" + name + "_Lucky" : "";
  }
  return {};
}

void CObjectBoard::updateHeldCard(int seat) {
  SeatProps& props = seats_[seat];
  const int card = global().GetPlayerInfo(seat)->state.heldCard;
  // The new card is stored at once, so each change is handled a single time. A negative previous
  // value plays neither the use effect nor the sound.
  if (const int previous = std::exchange(props.shownCard, card); previous != card) {
    removeNow(props.cardSprite);
    if (card != 0) {
      props.cardSprite = cardSprite(HeldCardLook::Held, card, seat);
      addChild(props.cardSprite);
    } else if (previous > 0) {
      playCardUse(seat, previous);
    }
    if (previous >= 0 && !isBeforeFirstMove(getNowTurnPNum())) playEffect(SE::CardKept);
  }
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  // Comes after the change above, so that a sprite just created for a bankrupt player is hidden
  // too.
  if (props.cardSprite && piece && piece->m_bBankrupt) props.cardSprite->setIsVisible(false);
}

void CObjectBoard::playCardUse(int seat, int card) {
  CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  // The flag is cleared as it is read, so one lucky item marks one card use.
  const bool lucky = piece && std::exchange(piece->luckyItemSpendsCard, false);
  CCVxSpriteACT* sprite = cardSprite(lucky ? HeldCardLook::UsedByLuckyItem : HeldCardLook::Used, card, seat);
  stage().addChildWithZorderTag(oneShot(sprite), GameLayer::Other);
}

}  // namespace quenza
