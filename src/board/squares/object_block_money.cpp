// The amounts that rise over a square: salary, toll and a lucky item's allowance.
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "rules/board_records.h"
#include "rules/collection_records.h"
#include "rules/skill_manager.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/node_helpers.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr std::string_view kRegularToll = "<_text>defaultToll";
constexpr std::string_view kPaidToll = "<_text>discountToll";
constexpr auto kSalaryCaptionText = "in1070";
constexpr auto kSalaryAmountText = "in1071";
constexpr int kAmountDepth = 1001;
constexpr int kAllowanceDepth = 900;
constexpr float kFadeSeconds = 0.25f;
// The toll popup must finish its own movement within this time. Its two fades take 0.5 s; the
// middle takes 1.5 s for a plain toll and 1.9 s for a discount, so it is done after 2 or 2.4 s.
constexpr float kPopupSeconds = 3;

// From where a piece stands to just under the top of its head.
Vec2 headOf(const CObjectPlayer* piece) {
  constexpr float kBelowTop = 15;
  const CCVxSprite* sprite = piece ? piece->getMainSprite() : nullptr;
  // A sprite 100 high gives a rise of 85. Without a piece or a sprite the rise is 0, and the
  // amount starts from the centre of the square.
  return {0, sprite ? sprite->boundingBox().size.height - kBelowTop : 0};
}

CCVxFont* addSalaryText(CCVxSprite& sprite, std::string_view textId, std::string_view place) {
  constexpr float kShownSeconds = 1.2f;
  // The salary sprite's own script names the rectangle for each text, so moving a text is a matter
  // for the sprite file. The box also sets the size of the label.
  const Rect box = sprite.getScriptRect(sprite.getIndex(), place);
  CCVxFont* text = cStringTable::sharedClass()->getFont(textId, box.size);
  if (!text) return nullptr;
  // With the anchor at zero, the label's corner falls on the origin of the box rather than its
  // middle.
  text->setAnchorPoint({});
  text->setPosition(box.origin);
  // Starts unseen, because the sequence begins by fading in. The whole showing lasts 0.25 + 1.2 +
  // 0.25 = 1.7 s.
  text->setOpacity(0);
  text->runAction(
      act::sequence(act::fadeTo(kFadeSeconds, kOpaque), act::delay(kShownSeconds), act::fadeTo(kFadeSeconds, 0)));
  sprite.addChild(text);
  return text;
}

// Whoever goes bankrupt pays too little as well, but owes it to no card.
bool cardLoweredToll(int payerSeat, const CObjectBlock& charged, int64_t paid) {
  const cPlayer* payer = global().GetPlayerInfo(payerSeat);
  if (!payer || payer->user.character.grade != kTopCardGrade || scriptSystem().IsScriptLayer()) return false;
  // Take a toll of 1000 for this payer, a real price of 2000 and 600 in cash. Paying 600 fails
  // both tests, so it counts as running out of money. Paying 1000 passes the second, and being
  // below 2000 it counts as lowered by the card.
  const bool couldPay = paid < payer->state.cash || paid >= charged.getTollFor(payerSeat);
  return couldPay && paid < charged.getBlockRealTollPrice();
}

// Turns the regular toll over to show the lowered one. Returns what the popup does while it stands still.
Action* revealDiscount(CCVxPopupX& popup) {
  if (CCVxSpriteACT* flag = CCVxSpriteACT::spriteMultiSceneWithFile(kCardBuffFile, "cardeffect_rentdiscount")) {
    // Hidden until its own delay of 1.2 s is over, then it plays and fades. If the sprite cannot
    // be loaded, the toll still turns over without it.
    flag->setIsVisible(false);
    flag->runAction(
        act::sequence(act::delay(1.2f), act::show(), CCVxInstPlay::action(), act::delay(0.7f), act::fadeOut(0.3f)));
    popup.setControlChild("<_layer>Rentdiscount", flag);
  }
  popup.setControlVisible(kPaidToll, false);
  // The callback holds a reference to the popup, so the popup must outlive this second. The 3
  // seconds set in makeTollPopup cover it.
  popup.runAfter(1, [&popup] {
    popup.setControlVisible(kPaidToll, true);
    popup.setControlVisible(kRegularToll, false);
  });
  // Squeezing the width to 0 and back looks like a card being turned. The steps add up to 1.9 s,
  // which the caller places between its two fades.
  return act::sequence(act::delay(0.8f), act::scaleTo(0.1f, 0, 1), act::scaleTo(0.1f, 1, 1), act::delay(0.9f));
}

Action* showOneToll(CCVxPopupX& popup, bool isRegular) {
  // Exactly one of the two labels shows. An amount that differs from the regular toll without a
  // discount appears at once, with no turning.
  popup.setControlVisible(kPaidToll, !isRegular);
  popup.setControlVisible(kRegularToll, isRegular);
  return act::delay(1.5f);
}

// Moves and fades at the same time. The offset is relative, so the opposite moves at the start and
// end of a popup cancel out.
Action* fadeAndMove(uint8_t opacity, Vec2 offset) {
  return act::spawn(act::moveBy(kFadeSeconds, offset), CCVxRecurseFadeTo::actionWithDuration(kFadeSeconds, opacity));
}

CCVxPopupX* makeTollPopup(Vec2 place, int64_t regular, int64_t paid, bool discounted) {
  constexpr Vec2 kDrop{0, 30};
  // Starts 30 above its place, sinks into it while fading in, and rises by the same 30 while
  // fading out.
  CCVxPopupX* popup = passivePopup(kTollFile, "Tolls", place + kDrop);
  if (!popup) return nullptr;
  popup->setText(kRegularToll, cUtil::NumToKorAccountMoney(regular));
  popup->setText(kPaidToll, cUtil::NumToKorAccountMoney(paid));
  // The usual opening is skipped and the opacity set to 0, since the sequence below does the
  // opening itself.
  popup->skipOpenAction();
  ccvxRecursiveSetOpacity(popup->getUIRoot(), 0);
  Action* middle = discounted ? revealDiscount(*popup) : showOneToll(*popup, paid == regular);
  popup->getUIRoot()->runAction(act::sequence(fadeAndMove(kOpaque, -kDrop), middle, fadeAndMove(0, kDrop)));
  popup->timeToSayGoodbye(kPopupSeconds);
  return popup;
}

}  // namespace

void CObjectBlock::BLOCK_EFFECT_SALARY(int delay, CStateMachine* sender, int64_t money, int seat) {
  if (defer(Command::BlockEffectSalary, &CObjectBlock::BLOCK_EFFECT_SALARY, delay, sender, money, seat)) return;
  const Vec2 place = getBlockCenterByBoard() + headOf(inGame().getObjectPlayer(seat));
  if (CCVxSpriteACT* sprite = playingSprite(kSalaryFile, "Start", place)) {
    addSalaryText(*sprite, kSalaryCaptionText, "ORIGIN");
    // The label comes with the text of the table entry, which is replaced by the real sum here.
    // Without a font there is no label to fill.
    if (CCVxFont* amount = addSalaryText(*sprite, kSalaryAmountText, "Money")) {
      amount->setText(cUtil::NumToKorAccountMoney(money));
    }
    addToBoard(oneShot(sprite), kAmountDepth);
  }
  // Stands outside the sprite's block, so the panel shows the gain even when the salary sprite
  // could not be made.
  if (CObjectBoard* board = inGame().getObjectBoard()) board->BOARD_CHANGE_PANNEL_GAINMONEY(0, this);
}

void CObjectBlock::BLOCK_EFFECT_TOLLS(int delay, CStateMachine* sender, int payerSeat, int64_t paid) {
  if (defer(Command::BlockEffectTolls, &CObjectBlock::BLOCK_EFFECT_TOLLS, delay, sender, payerSeat, paid)) return;
  CObjectBoard* board = inGame().getObjectBoard();
  if (!board) return;
  const CObjectPlayer* payer = inGame().getObjectPlayer(payerSeat);
  const CObjectBlock* visited = payer ? inGame().getObjectBlock(payer->m_syncPos) : nullptr;
  // The regular price comes from the square where the payer is, or from this one if that is
  // unknown. The popup itself still rises over this square.
  const CObjectBlock& charged = visited ? *visited : *this;

  const Vec2 place = belowPanels(getBlockCenterByBoard() + headOf(payer), kTollFile, "Tolls");
  playOnBoard(kTollFile, "Money", place, kAmountDepth);

  // The board's pending flag is read before it is cleared, so it counts for this one toll. The
  // card is examined only when the flag is not set.
  const bool discounted = board->getTollDiscountPending() || cardLoweredToll(payerSeat, charged, paid);
  board->setTollDiscountPending(false);
  addToBoard(makeTollPopup(place, charged.getBlockRealTollPrice(), paid, discounted), kAmountDepth);
}

void CObjectBlock::BLOCK_LUCKY_EFFECT(int delay, CStateMachine* sender, int value, int skill, int64_t amount) {
  if (defer(Command::BlockLuckyEffect, &CObjectBlock::BLOCK_LUCKY_EFFECT, delay, sender, value, skill, amount)) return;
  constexpr float kFadeOutSeconds = 0.5f;
  const _SKILL_UID_INFO* info = skillCatalogue().GetSkillUIDInfo(skill);
  const stMapRgnInfo* map = inGame().getMapData();
  const CObjectBlock* island = map ? inGame().getObjectBlock(map->islandSquare) : nullptr;
  // Other skills show nothing here. The popup appears over the island, not over the square that
  // received the command, so a missing island ends it too.
  if (!info || info->effect != SkillEffect::IslandAllowance || !island) return;
  CCVxPopupX* popup = passivePopup(kLuckyEffectFile, "pop_luckyitem_island", island->getBlockCenterByBoard());
  if (!popup) return;
  popup->formatControlText("<text>money", cUtil::NumToKorAccountMoney(amount, 0));
  // Waits 2.5 s and fades for 0.5 s, which makes 3 s in all, and then removes itself from the
  // board.
  popup->runAction(act::sequence(act::delay(kPopupSeconds - kFadeOutSeconds),
                                 CCVxRecurseFadeTo::actionWithDuration(kFadeOutSeconds, 0), act::removeSelf()));
  addToBoard(popup, kAllowanceDepth);
}

}  // namespace quenza
