/*
 * Turns the fields of a mail, and spans of seconds, into text for the gift box, mostly through the
 * string table. The functions keep no state of their own. Contents are worded in two ways:
 * friendMailText() names the thing itself, while messageWithContents() adds only its kind. Ages
 * and remaining times share durationText(), and both handle spans under a minute before they call
 * it.
 */
#include "social/mail/mail_texts.h"

#include <array>

#include "protocol/mail_info.h"
#include "rules/fixed_limits.h"
#include "rules/item_info.h"
#include "social/shop/offers.h"
#include "state/global.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kGiftSentence = "s1484";
constexpr auto kLuckyItemPrefix = "s2703";
// The length of this array is also the range that isBoxGrade() accepts, now 0 to 4, so adding a
// text here admits another grade.
constexpr std::array kLuckyBoxTexts{"s2706", "s2707", "s3581", "s3582", "s3583"};  // by grade
// By the kind of amount, from 1.
constexpr std::array kAmountKindTexts{"s2288", "s2289", "s2290", "s2291", "s2292", "s2293", "s2294", "s2292", "s2291"};
// The item types are named by two runs of string ids.
constexpr int kFirstTypeText = 2270;
constexpr int kFirstLaterType = 18;
constexpr int kFirstLaterTypeText = 3441;
constexpr int kLastNamedType = 22;

constexpr auto kDaysText = "s1711";
constexpr auto kHoursText = "s1712";
constexpr auto kMinutesText = "s1713";
constexpr auto kMomentText = "s1714";
constexpr auto kAgePrefix = "s3429";
constexpr auto kAgoText = "s1563";
constexpr auto kUnderAMinuteText = "s3452";
constexpr auto kTimeLeftText = "s1564";
constexpr auto kExpiredText = "s3431";

constexpr int64_t kMinute = 60;
constexpr int64_t kHour = 60 * kMinute;
constexpr int64_t kDay = 24 * kHour;
constexpr int64_t kOldCloverLife = 30 * kDay;

// A positive amount hides any item: if its kind is unknown the result is empty, and the item is
// not tried.
std::string contentsName(const _MailBoxInfo& mail) {
  if (mail.amount > 0) return isKnownAmountKind(mail.amountKind) ? tr(kAmountKindTexts[mail.amountKind - 1]) : "";
  const _ITEM_INFO* item = global().GetItemInfo(mail.itemId);
  const int type = item ? static_cast<int>(item->type) : -1;
  // Type 17 gives s2287, the last before the amount texts begin at s2288. Type 18 therefore starts
  // the later run at s3441, and type 20 gives s3443.
  if (type < 0 || type > kLastNamedType) return {};
  return tr(
      formatText("s%d", type < kFirstLaterType ? kFirstTypeText + type : kFirstLaterTypeText + type - kFirstLaterType));
}

// Parts that are zero are left out: 90000 seconds give one day and one hour, without minutes. Less
// than a minute gives an empty string, which callers must deal with themselves.
std::string durationText(int64_t seconds) {
  std::string text;
  for (const auto& [id, count] : {std::pair{kDaysText, seconds / kDay},
                                  {kHoursText, seconds % kDay / kHour},
                                  {kMinutesText, seconds % kHour / kMinute}}) {
    if (count > 0) text += trf(id, count);
  }
  return text;
}

}  // namespace

std::string textOrId(std::string_view field) { return cStringTable::sharedClass()->getText(field); }

std::string amountText(const _MailBoxInfo& mail) {
  const std::string_view format = lookOf(Currency{mail.amountKind}).amountText;
  return format.empty() ? "" : trf(format, +mail.amount);
}

std::string giftSentence(std::string_view what) { return trf(kGiftSentence, what); }

// The amount counts only in mail from a friend. For other kinds the item is tried straight away,
// even if the mail has an amount.
std::string friendMailText(const _MailBoxInfo& mail) {
  if (mail.amount > 0 && mail.kind == MailKind::Friend) return giftSentence(amountText(mail));
  const _ITEM_INFO* item = global().GetItemInfo(mail.itemId);
  return item ? giftSentence(tr(item->nameId.view())) : mail.message.str();
}

std::string messageWithContents(const _MailBoxInfo& mail) {
  const std::string message = textOrId(mail.message.view());
  const std::string contents = contentsName(mail);
  // The brackets are dropped when the contents' name is empty or a single character.
  return contents.size() > 1 ? formatText("%s (%s)", message, contents) : message;
}

// Kinds start at 1 and the array at 0, so this check must pass before kind - 1 is used as an
// index. Nine texts allow kinds 1 to 9.
bool isKnownAmountKind(int kind) { return kind >= 1 && kind <= std::ssize(kAmountKindTexts); }

bool isBoxGrade(int grade) { return grade >= 0 && grade < std::ssize(kLuckyBoxTexts); }

std::string luckyGiftText(int boxGrade, int skillUid) {
  return isBoxGrade(boxGrade) ? tr(kLuckyBoxTexts[boxGrade]) : tr(kLuckyItemPrefix) + luckyItemName(skillUid);
}

std::string luckyItemName(int skillUid) {
  const _LuckyItemDictionary* entry = global().GetLuckyItemDictionary(skillUid);
  return entry ? tr(entry->nameId.view()) : "";
}

// A negative age, from a mail time ahead of the server time, also reads as a moment.
std::string mailAgeText(int seconds) {
  return (seconds < kMinute ? tr(kMomentText) : tr(kAgePrefix) + durationText(seconds)) + " " + tr(kAgoText);
}

// With a cut-over at 1000, a clover received at 900 has 29 days left once `now` is one day past
// the cut-over. One received exactly at the cut-over follows the newer rule. The result drops
// below zero after expiry, and timeLeftText() accepts that.
int64_t cloverSecondsLeft(int64_t received, int64_t cutOver, int64_t now) {
  return cutOver > received ? cutOver - now + kOldCloverLife : received + kCloverGiftSeconds - now;
}

std::string timeLeftText(int64_t seconds) {
  if (seconds <= 0) return tr(kExpiredText);
  return trf(kTimeLeftText, (seconds < kMinute ? tr(kUnderAMinuteText) : durationText(seconds)) + " ");
}

}  // namespace quenza
