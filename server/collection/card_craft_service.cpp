/*
 * Turns owned cards into better ones. Enchanting adds the experience of material cards to a target
 * that stays; mixing uses up its cards and grants a new one, either by a fixed upgrade step or by
 * a weighted draw. Both paths pass the client's uids through spareCards, then check the rules,
 * take the price, and only then change the collection. That order is what lets a refusal leave the
 * account as it was.
 */
#include "server/collection/card_craft_service.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "base/clock.h"
#include "protocol/replies/card_replies.h"
#include "rules/rule_book.h"
#include "server/social/mail_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::size_t kFewestComposed = 2;
constexpr std::size_t kClassEnchantCards = 2;
constexpr int kLuckyPointFactor = 2;
constexpr int kComposeGuideGrade = 2;
constexpr auto kRewardMessage = "A gift from your top-level card";

CardProgress progressOf(const stQUENZA_ITEM& card) { return {card.itemId, card.grade, card.experience}; }

// An index, as likely as its weight.
int drawByWeight(std::span<const int> weights, Random& random) {
  // Subtracts the weights from the ticket in turn until it drops below zero. With weights 70, 20
  // and 10, ticket 75 becomes 5 and then -15, so index 1 is drawn. A zero weight cannot be drawn
  // while another is positive, as it leaves the ticket unchanged.
  int ticket = random.below(std::accumulate(weights.begin(), weights.end(), 0));
  const auto drawn = std::ranges::find_if(weights, [&](int weight) { return (ticket -= weight) < 0; });
  return drawn == weights.end() ? 0 : static_cast<int>(drawn - weights.begin());
}

// Sends the code and gives null, so a caller can refuse in one return statement. onMix then stops
// without sending a second result.
const stQUENZA_ITEM* refuse(const Account& account, ResultCode code) {
  account.sendResult(code);
  return nullptr;
}

}  // namespace

CardCraftService::CardCraftService(World& world) : Service(world) {
  handle(&CardCraftService::onEnchant);
  handle(&CardCraftService::onMix);
  handle(&CardCraftService::onEnchantGuideFinished);
  handle(&CardCraftService::onComposeGuideFinished);
}

void CardCraftService::onEnchant(Account& account, const CCS_QUENZA_ITEM_CARD_ENCHANT& request) {
  stQUENZA_ITEM* target = account.findItem(request.targetUid);
  // Row 0 means the item is not a character card, so dice and the like are refused as targets.
  if (!target || rowOf(*target) == 0) return account.sendResult(ResultCode::ItemNotOwned);
  if (levelOf(*target) >= target->maxLevel) return account.sendResult(ResultCode::AlreadyTopLevel);
  const auto materials = spareCards(account, request.materialUids);
  const auto fits = [&](const stQUENZA_ITEM& material) { return mayFeed(material, *target); };
  // spareCards has already ruled out the equipped card as material, though it may be the target.
  // The empty check is needed because all_of accepts an empty list.
  if (!materials || materials->empty() || !std::ranges::all_of(*materials, fits))
    return account.sendResult(ResultCode::UnfitMaterial);

  std::vector<CardProgress> fed;
  std::ranges::transform(*materials, std::back_inserter(fed), progressOf);
  // The gain comes first because the price depends on it. Nothing has been changed up to the
  // payment, so every refusal above is free.
  const int gain = catalogue().enchantExpGain(progressOf(*target), target->maxLevel, fed);
  if (!account.spendMoney(catalogue().GetCharacterCardEnchantPrice(target->grade, gain)))
    return account.sendResult(ResultCode::NotEnoughMoney);

  target->experience += gain;
  // mayFeed has refused the target itself as material, so the target is not erased here.
  for (const std::int64_t uid : request.materialUids) account.items.erase(uid);
  CSC_QUENZA_ITEM_CARD_ENCHANT reply{.card = *target, .materialUids = request.materialUids};
  // The level is worked out again from the raised experience. It was below the maximum on entry,
  // so the reward falls to the enchant that reaches it; training cards get none.
  if (levelOf(*target) >= target->maxLevel && !isTrainingCard(*target)) rewardTopLevel(account, reply);
  account.refreshCharacter();
  account.send(reply);
  account.sendUserInfo();
}

// A card feeds another if both share a character row, if it is a training card, or if it has
// reached its own enchant limit.
bool CardCraftService::mayFeed(const stQUENZA_ITEM& material, const stQUENZA_ITEM& target) {
  if (material.uid == target.uid) return false;
  return rowOf(material) == rowOf(target) || isTrainingCard(material) ||
         catalogue().isAtEnchantLimit(progressOf(material));
}

// A lucky item, by mail when the player has no room for it.
void CardCraftService::rewardTopLevel(Account& account, CSC_QUENZA_ITEM_CARD_ENCHANT& reply) {
  const SkillManager& skills = world().rules().skills;
  const SkillManager::CardRewards* rewards = skills.cardRewards(reply.card.grade);
  if (!rewards || rewards->empty()) return;
  // Weights are collected in the order of the rewards, so the drawn index leads std::next back to
  // the matching entry.
  std::vector<int> weights;
  for (const auto& [key, reward] : *rewards) weights.push_back(reward.weight);
  const int storeId = std::next(rewards->begin(), drawByWeight(weights, world().random()))->second.storeId;

  // With capacity 20, a player holding 19 lucky items gets this one directly; one holding 20 gets
  // it by mail.
  if (std::ssize(account.luckyItems) < account.user.luckyItemCapacity) {
    reply.luckyItem = account.grantLuckyItem(skills.GetSkillStoreInfo(storeId)->skillUid);
    return;
  }
  // Not posted: the reply brings the mail, and a notice would have the client count it twice.
  reply.mail = MailService::itemMail(kRewardMessage, 0);
  reply.mail.uid = world().newUid();
  reply.mail.receiveTime = static_cast<std::int32_t>(Clock::epochSeconds());
  reply.mail.luckyStoreId = storeId;
  // Stored under its new uid, so the mailbox and the reply carry the same mail.
  account.data<Mailbox>().mails[+reply.mail.uid] = reply.mail;
}

void CardCraftService::onMix(Account& account, const CCS_QUENZA_ITEM_CARD_MIX& request) {
  CardsComposedReply reply{.lucky = request.lucky, .classEnchant = request.classEnchant};
  std::vector<std::int64_t> uids;
  // A uid of zero or less marks an empty slot. It is echoed in the reply but left out of the cards
  // to be checked and erased.
  for (int slot = 0; slot < kComposeCardCount; ++slot) {
    reply.usedUids[slot] = request.cardUids[slot];
    if (request.cardUids[slot] > 0) uids.push_back(+request.cardUids[slot]);
  }
  // The cards are copies, so granting the new card cannot disturb them.
  const auto cards = spareCards(account, uids);
  if (!cards || cards->size() < kFewestComposed) return account.sendResult(ResultCode::CannotCompose);
  const stQUENZA_ITEM* made =
      request.classEnchant ? raiseClass(account, *cards) : compose(account, *cards, request.lucky);
  // The refusal has already been sent by raiseClass or compose, and the material cards are still
  // owned.
  if (!made) return;

  reply.card = *made;
  // The used cards go only after the new card has been paid for and granted.
  for (const std::int64_t uid : uids) account.items.erase(uid);
  account.send(reply);
  account.sendBalances();
}

// The new card is of the first one's character.
const stQUENZA_ITEM* CardCraftService::raiseClass(Account& account, const Cards& cards) {
  const auto steps = catalogue().cardUpgrades();
  // Finds the upgrade row whose grade and level match every card given, so mixed grades or levels
  // find no step.
  const auto step = std::ranges::find_if(steps, [&](const _CARD_UPGRADE_INFO& row) {
    return std::ranges::all_of(cards,
                               [&](auto& card) { return card.grade == row.grade && levelOf(card) == row.level; });
  });
  // The step is tested here before it is read below. Exactly two cards are accepted, although
  // onMix lets larger sets through.
  if (cards.size() != kClassEnchantCards || step == steps.end()) return refuse(account, ResultCode::CannotCompose);
  if (!account.spendMoney(step->price)) return refuse(account, ResultCode::NotEnoughMoney);
  return &account.grantItem(cards.front().itemId, step->resultGrade);
}

// Luck counts every card double. It is free for cards of the lowest grade.
const stQUENZA_ITEM* CardCraftService::compose(Account& account, const Cards& cards, bool lucky) {
  // Adds up the points of the cards and keeps the highest grade for the luck price. Two cards
  // worth 10 points each give 20, or 40 with luck.
  int points = 0;
  int topGrade = 0;
  for (const stQUENZA_ITEM& card : cards) {
    if (!catalogue().CanUseMixCharacterMaterial(card.grade, rowOf(card), lucky))
      return refuse(account, ResultCode::CannotCompose);
    points += catalogue().GetCardGradeMixPoint(card.grade);
    topGrade = std::max(topGrade, +card.grade);
  }
  const auto odds = catalogue().GetCharacterCardMixRate(false, lucky ? points * kLuckyPointFactor : points);
  if (!odds) return refuse(account, ResultCode::CannotCompose);
  // Payment is the last check, after the cards and the odds, so no coins are taken for a mix that
  // cannot happen.
  if (lucky && topGrade > 0 && !account.spendCoins(catalogue().GetCardGradeMixLuckyPrice(topGrade)))
    return refuse(account, ResultCode::NotEnoughCoins);

  // The position in the rate list is the grade of the new card; the character is then drawn for
  // that grade.
  const int grade = drawByWeight(odds->rate, world().random());
  return &account.grantItem(drawCharacter(grade), grade);
}

int CardCraftService::drawCharacter(int grade) {
  // The rows hold running sums, so the last one is the total for the grade. With sums 10, 30 and
  // 60, tickets 0 to 9 take the first row and ticket 10 the second.
  const auto runningSums = catalogue().cardSkinMix();
  const int ticket = world().random().below(runningSums.back().weight[grade]);
  const auto drawn = std::ranges::find_if(runningSums, [&](const auto& row) { return ticket < row.weight[grade]; });
  // If no sum exceeds the ticket, the first row is used, which avoids reading past the end.
  return catalogue().characterItem((drawn == runningSums.end() ? runningSums.front() : *drawn).characterRow)->id;
}

void CardCraftService::onEnchantGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT&) {
  // A repeat is dropped without an answer. The step is marked done before the grant, so the card
  // is given once.
  if (account.user.enchantGuideStep == kGuideStepDone) return;
  account.user.enchantGuideStep = kGuideStepDone;
  stQUENZA_ITEM& card = account.grantItem(item_id::kGuideCard);
  // The experience is set before the reply is built, so the client receives the card as enchanted.
  card.experience = catalogue().GetCharacterTypeMaxLevelExp(card.grade, rowOf(card));
  account.send(EnchantGuideReply{card});
}

void CardCraftService::onComposeGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE&) {
  if (account.user.composeGuideStep == kGuideStepDone) return;
  account.user.composeGuideStep = kGuideStepDone;
  account.send(ComposeGuideReply{account.grantItem(item_id::kGuideCard, kComposeGuideGrade)});
}

std::optional<CardCraftService::Cards> CardCraftService::spareCards(Account& account,
                                                                    std::span<const std::int64_t> uids) {
  Cards cards;
  // Starting the set with the equipped card makes one insert test reject both that card and
  // repeated uids. An empty request gives an empty list, not nothing, so callers check the size
  // themselves.
  std::set<std::int64_t> taken{+account.user.character.cardUid};
  for (const std::int64_t uid : uids) {
    const stQUENZA_ITEM* card = account.findItem(uid);
    if (!card || rowOf(*card) == 0 || !taken.insert(uid).second) return std::nullopt;
    cards.push_back(*card);
  }
  return cards;
}

const QuenzaItemManager& CardCraftService::catalogue() { return world().rules().items; }

int CardCraftService::rowOf(const stQUENZA_ITEM& item) {
  const _ITEM_INFO* info = catalogue().GetItemInfo(item.itemId);
  // An unknown item id and an item of another type both give 0, which callers treat as no card.
  return info && info->type == ItemType::CharacterCard ? info->characterRow : 0;
}

int CardCraftService::levelOf(const stQUENZA_ITEM& card) {
  // The level is not stored on its own here; it follows from row, grade and experience.
  return catalogue().GetCharacterCardLevel(rowOf(card), card.grade, card.experience);
}

bool CardCraftService::isTrainingCard(const stQUENZA_ITEM& card) {
  return catalogue().GetCharacterTypePropertyInfo(rowOf(card), card.grade) == kMaterialCardProperty;
}

}  // namespace quenza::server
