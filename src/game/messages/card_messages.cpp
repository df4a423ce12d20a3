// Chance cards: drawing and keeping one, aiming it, defending with it, and the buffs that some leave on a piece.
#include "game/messages/board_handler.h"
#include "game/messages/card_icons.h"
#include "protocol/game/card_records.h"

namespace quenza {
namespace {

constexpr int kFirstPick = 0;

bool isCard(Tag card) { return card >= 0 && card < kChanceCardCount; }

// Sell-out spares landmarks. Earthquake and alien invasion also need something built on the square
// and leave resorts alone; other cards take any square. With bare land, a sell-out is allowed and
// an earthquake is not. Ownership is not tested here but in offerTarget.
bool canAttack(ChanceCard card, const CObjectBlock& square) {
  const stSTRUCT_INFO& state = square.getStructInfo();
  const bool landmark = IsStructBuild(state, enPROPERTY_KIND::Landmark);
  if (card == ChanceCard::SellOut) return !landmark;
  if (card != ChanceCard::Earthquake && card != ChanceCard::AlienInvasion) return true;
  return !landmark && !IsOnlyStructBuild(state, enPROPERTY_KIND::Land) && !isTouristSquare(square.getRule().type);
}

int bubbleWhileAiming(ChanceCard card) {
  if (card == ChanceCard::CityExchange) return Bubble::ChoosingExchange;
  return card == ChanceCard::CityTransfer ? Bubble::ChoosingGift : Bubble::ChoosingTarget;
}

class CardMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  bool onCardOpened(const SScChanceCardOpened& draw) {
    if (!hasClientSeat(draw.serverSeat) || !isCard(draw.card)) return refuse();
    // The draw counts as the work of an item if the server says so or if the lucky skill turns out
    // to be the golden card. Without a skill the optional is empty and the comparison is false.
    const bool byItem = draw.showsEffect || effectOfSkill(draw.luckySkillId) == SkillEffect::GoldChanceCard;
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
    board_.BOARD_POP_CHANCECARD_OPEN(0, scene_, Tag(draw.card), !isMe(draw.serverSeat), byItem);
    if (isMe(draw.serverSeat)) showTipInEasyMode(GUIDETYPE::ChanceCard);
    showLuckyItem(draw.serverSeat, draw.luckySkillId);
    return true;
  }

  bool onHeldCardChanged(const SScHeldCardChanged& change) {
    if (!hasClientSeat(change.serverSeat) || !isCard(+change.card)) return refuse();
    // playerOf gives null for what is no seat, so this dereference relies on the hasClientSeat
    // test above.
    playerOf(change.serverSeat)->state.heldCard = change.card;
    return true;
  }

  bool onDefenceOffer(const SScDefenceOffer& offer) {
    const bool forToll = offer.question == DefenceQuestion::Toll;
    // The toll is checked only when the question is about a toll; for other questions the field is
    // ignored and cannot cause a refusal.
    if (!hasClientSeat(offer.serverSeat) || !squareAt(offer.square) || (forToll && !isAmount(offer.toll)))
      return refuse();
    // The record is checked for every seat, but only the player who is asked gets a popup. For the
    // others the message is done.
    if (!isMe(offer.serverSeat)) return true;
    if (forToll) offerTollDefence(offer);
    if (offer.question == DefenceQuestion::Attack) {
      board_.BOARD_POP_ATTACK_DEFENCE(0, scene_, offer.serverSeat, Tag(offer.card), offer.square, Tag(offer.attack));
    }
    return true;
  }

  bool onCardUsed(const SScChanceCardUsed& use) {
    constexpr int kAfterAttackMs = 300;
    if (!hasClientSeat(use.serverSeat)) return refuse();
    // The card leaves the hand before the ways part, so it is gone even when an item is shown in
    // its place.
    playerOf(use.serverSeat)->ChanceCardDel(Tag(use.card));
    if (pieceOf(use.serverSeat) && use.luckySkillId > 0) {
      showItemInPlaceOfCard(use);
      return false;
    }
    // An answer to an attack is shown in two steps: the attack's icon at 400 ms, then the
    // defending card's icon 300 ms later, at 700. Without an attack the card's own icon comes at
    // 400.
    const std::optional<int> attack = iconOfAttack(use.attack);
    if (attack) showIcon(use.square, *attack, kCardIconDelayMs);
    showUsedCard(use, attack ? kAfterAttackMs : 0);
    return true;
  }

  bool onTargetOffer(const SScCardTargetOffer& offer) {
    if (!hasClientSeat(offer.serverSeat) || !isCard(offer.card)) return refuse();
    if (isMe(offer.serverSeat)) {
      board_.BOARD_DEFAULT_FOCUS(0, scene_);
      // Every square gets a command, either to be selectable or to refuse touches, so no square is
      // left as an earlier offer set it.
      for (CObjectBlock* square : inGame().squares()) offerTarget(*square, offer.serverSeat, offer.card);
      openTargetNotice(offer.card);
    } else {
      showBubble(offer.serverSeat, bubbleWhileAiming(offer.card), kUntilReplaced);
    }
    return true;
  }

  bool onBuffsChanged(const SScBuffsChanged& change) {
    if (!hasClientSeat(change.serverSeat)) return refuse();
    // Stores the new buffs and keeps the old ones in one step, since showBuffs needs both to find
    // what changed. The stored state is updated even if the seat has no piece to show it on.
    const SeatBuffs old = std::exchange(playerOf(change.serverSeat)->state.buffs, change.buffs);
    if (CObjectPlayer* piece = pieceOf(change.serverSeat)) showBuffs(*piece, old, change.buffs);
    showLuckyItem(change.serverSeat, change.buffs.luckySkillId);
    return true;
  }

 private:
  void offerTollDefence(const SScDefenceOffer& offer) {
    // With nothing to pay there is nothing to ask: the offer is answered with false straight away,
    // and neither the popup nor the sound appears.
    if (offer.toll == 0) return scene_->NET_KEEP_CHANCE_CARD_USE(0, scene_, Tag(offer.card), false);
    board_.BOARD_POP_TOLL_DEFENCE(0, scene_, offer.serverSeat, Tag(offer.card), offer.square, offer.toll);
    playEffect(SE::CardOffer);
  }

  void showItemInPlaceOfCard(const SScChanceCardUsed& use) {
    const std::optional<SkillEffect> effect = effectOfSkill(use.luckySkillId);
    // A skill that the catalogue does not know shows nothing, although the caller has already
    // removed the card.
    if (!effect) return;
    if (effect == SkillEffect::PierceDefence) {
      // The dereference holds because onCardUsed comes here only when the user has a piece. The
      // item shown is that of the other seat, while the mark goes on the piece of the card's user.
      pieceOf(use.serverSeat)->luckyItemSpendsCard = true;
      return showLuckyItem(use.otherServerSeat, use.luckySkillId);
    }
    if (effect == SkillEffect::BlockAttack) showIcon(use.square, CardIcon::Shield);
    showLuckyItem(use.serverSeat, use.luckySkillId);
  }

  void showUsedCard(const SScChanceCardUsed& use, int delay) {
    CObjectBlock* square = squareAt(use.square);
    // Some bubbles are meant only for those who watch: they are left out when the card is the
    // player's own or when its user has no piece.
    const bool byOther = pieceOf(use.serverSeat) && !isMe(use.serverSeat);
    const int iconDelay = delay + kCardIconDelayMs;
    switch (use.card) {
      case ChanceCard::Escape:
        if (byOther && CSceneGame::getRgnPosType(use.square) == SquareType::Island) {
          showBubble(use.serverSeat, Bubble::LeavingIsland, kBubbleMs);
        }
        break;
      case ChanceCard::Shield:
        showIcon(use.square, CardIcon::Shield, iconDelay);
        // Unlike showIcon, this call does not look the square up itself, so it needs the null
        // test. After an attack the bubble is due at 300 + 2900 = 3200 ms.
        if (square) square->BLOCK_ALARM(delay + kAfterCardIconMs, scene_, Bubble::Shielded, kBubbleMs);
        break;
      case ChanceCard::Angel:
        showIcon(use.square, CardIcon::Angel, iconDelay);
        if (byOther) announceAngel(use, iconDelay);
        break;
      case ChanceCard::HalfToll:
        showIcon(use.square, CardIcon::HalfToll, iconDelay);
        if (byOther) showBubble(use.serverSeat, Bubble::TollHalved, kUntilReplaced, iconDelay);
        break;
      // Other cards have no picture of their own here; the caller has already taken them from the
      // hand and shown any attack icon.
      default: break;
    }
  }

  void announceAngel(const SScChanceCardUsed& use, int delay) {
    // Without an attack the angel was spent on a toll, and the piece speaks. Otherwise it guarded
    // a square, and the bubble belongs there.
    if (use.attack == ChanceCard::None) return showBubble(use.serverSeat, Bubble::AngelPaysToll, kBubbleMs, delay);
    if (CObjectBlock* square = squareAt(use.square)) square->BLOCK_ALARM(delay, scene_, Bubble::AngelGuards, kBubbleMs);
  }

  void offerTarget(CObjectBlock& square, int user, ChanceCard card) {
    const stSTRUCT_INFO& state = square.getStructInfo();
    // An exchange or a gift can start only from the user's own square without a landmark; a team
    // mate's square does not count. A square that fails its card's test falls through to the last
    // line and cannot be touched.
    const bool canPartWith = isOwnedBy(square, user) && !IsStructBuild(state, enPROPERTY_KIND::Landmark);
    if (card == ChanceCard::CityExchange) {
      if (canPartWith) return square.BLOCK_SELECT_CHANCECARD_CHANGECITY(0, scene_, user, Tag(card));
    } else if (card == ChanceCard::CityTransfer) {
      if (canPartWith) return square.BLOCK_SELECT_CHANCECARD_TRANSFERCITY(0, scene_, user, Tag(card));
    } else if (state.owned && !isOwnedBySideOf(square, user) && canAttack(card, square)) {
      // The owned test in the condition is needed beside the side test, because a free square is
      // on nobody's side and would otherwise pass as an enemy's.
      return square.BLOCK_SELECT_CHANCECARD_ATTACK(0, scene_, user, Tag(card));
    }
    square.BLOCK_DONT_TOUCH_ME(0, scene_);
  }

  void openTargetNotice(ChanceCard card) {
    if (card == ChanceCard::CityExchange) {
      board_.BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(0, scene_, kFirstPick);
    } else if (card == ChanceCard::CityTransfer) {
      board_.BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(0, scene_, kFirstPick);
    } else {
      // Having an icon serves as the test for an attack that is aimed at a square. A card without
      // one gets the voice but no notice.
      if (iconOfAttack(card)) board_.BOARD_POP_CHANCECARD_NOTICE_BLOCK_SELECT(0, scene_, Tag(card), kFirstPick);
      playVoice(SE::AttackCard, SE::SpaceAttackCard);
    }
  }

  void showBuffs(CObjectPlayer& piece, const SeatBuffs& old, const SeatBuffs& now) {
    using PieceCommand = void (CObjectPlayer::*)(int, CStateMachine*);
    // Sends a command only when a buff has flipped: false to true adds the effect, true to false
    // removes it, and an unchanged buff is left running without being added twice.
    const auto update = [&](bool was, bool is, PieceCommand add, PieceCommand remove) {
      if (was != is) (piece.*(is ? add : remove))(0, scene_);
    };
    update(old.ripOffPrice, now.ripOffPrice, &CObjectPlayer::PLAYER_ADD_RIPOFF_PRICE_EFFECT,
           &CObjectPlayer::PLAYER_DEL_RIPOFF_PRICE_EFFECT);
    update(old.moveReverse, now.moveReverse, &CObjectPlayer::PLAYER_ADD_MOVE_REVERSE_EFFECT,
           &CObjectPlayer::PLAYER_DEL_MOVE_REVERSE_EFFECT);
    update(old.doubleMove, now.doubleMove, &CObjectPlayer::PLAYER_ADD_MOVEX2_EFFECT,
           &CObjectPlayer::PLAYER_DEL_MOVEX2_EFFECT);
  }
};

}  // namespace

Dispatch dispatchCardMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<CardMessages> table{
      &CardMessages::onCardOpened, &CardMessages::onHeldCardChanged, &CardMessages::onDefenceOffer,
      &CardMessages::onCardUsed,   &CardMessages::onTargetOffer,     &CardMessages::onBuffsChanged,
  };
  // The packet's id goes into the handler that is made here, and refuse() later names it in the
  // log.
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
