// The wording of the gift box's rows: what a mail holds, how old it is, and how long a clover keeps.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace quenza {

struct _MailBoxInfo;

// The server sends some of a mail's fields as string ids, or as plain text.
std::string textOrId(std::string_view field);
// "300 Gold"; empty for an amount that is of no currency.
std::string amountText(const _MailBoxInfo& mail);
// "Sent you <what>!"
std::string giftSentence(std::string_view what);
// What a friend's mail holds as such a sentence, or else its message.
std::string friendMailText(const _MailBoxInfo& mail);
// The mail's message, and in brackets the kind of thing that it holds.
std::string messageWithContents(const _MailBoxInfo& mail);
bool isKnownAmountKind(int kind);

// The store's entries of any other grade are one fixed lucky item.
bool isBoxGrade(int grade);
std::string luckyGiftText(int boxGrade, int skillUid);
// Empty for a lucky item that the dictionary lacks.
std::string luckyItemName(int skillUid);

std::string mailAgeText(int seconds);
// At the server time `now`. Clovers that came before `cutOver` count from then, and keep longer.
int64_t cloverSecondsLeft(int64_t received, int64_t cutOver, int64_t now);
std::string timeLeftText(int64_t seconds);

}  // namespace quenza
