// cNet's requests for rewards, guides and options.
#include "base/text.h"
#include "net/net_send.h"
#include "protocol/requests/account_requests.h"
#include "state/global.h"

namespace quenza {
namespace {

// Counted in bytes, not characters: Hangul syllables take three bytes each in UTF-8, so 170 of
// them fill 510.
constexpr std::size_t kMaxGreetingBytes = 512;

}  // namespace

void cNet::SendCS_SUCCESS_TUTORIAL(int step) { send(CCS_SUCCESS_TUTORIAL{step}); }

void cNet::SendCS_SCRIPT_TUTORIAL() {
  // Nothing is sent, so no answer would come; the listener is told directly and can go on from
  // there.
  if (myUser().tutorialDone) return listener_->onTutorialAlreadyDone();
  send(CCS_SCRIPT_TUTORIAL{});
}

void cNet::SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT() {
  // Each guide has its own step in the user's data, so finishing one does not hold back the
  // requests of the others.
  if (myUser().enchantGuideStep != kGuideStepDone) send(CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT{});
}

void cNet::SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE() {
  if (myUser().composeGuideStep != kGuideStepDone) send(CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE{});
}

void cNet::SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT() {
  if (myUser().luckyEnhanceGuideStep != kGuideStepDone) send(CCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT{});
}

void cNet::SendCS_MENTALITYTEST_REWARD() { send(CCS_MENTALITYTEST_REWARD{}); }

void cNet::SendCS_ASK_UPDATE_REWARD(int friendCount, int rank) { send(CCS_ASK_UPDATE_REWARD{friendCount, rank}); }

void cNet::SendCS_ASK_UPDATE_ALLRANKREWARD(int rank) { send(CCS_ASK_UPDATE_ALLRANKREWARD{rank}); }

void cNet::SendCS_APP_REVIEW_REWARD(bool reviewed) { send(CCS_APP_REVIEW_REWARD{reviewed}); }

void cNet::SendCS_BUY_RANK_SCORE_SHIELD() { send(CCS_BUY_RANK_SCORE_SHIELD{}); }

void cNet::SendCS_SET_MYPIC(bool show) {
  // Compares with the stored setting but does not change it here.
  if (show != myUser().showsPicture) send(CCS_SET_MYPIC{show});
}

// Unlike the picture setting, the options are not compared with the stored ones: each call sends
// the whole set.
void cNet::SendCS_SET_OPTION(const USER_OPTION& options) { send(CCS_SET_OPTION{options}); }

void cNet::SendCS_CHANGE_GREETING(std::string_view greeting) {
  // The request gets its own string, so the caller's view need not outlive this call.
  send(CCS_CHANGE_GREETING{std::string(utf8CutBytes(greeting, kMaxGreetingBytes))});
}

void cNet::SendCS_CHAGE_OPTIONDATA() {
  send(CCS_CHAGE_OPTIONDATA{});
  // Turned on directly, whatever the request's number, while ShowIndicator() goes by the range
  // 2800 to 2999.
  listener_->showBusyIndicator(true);
}

void cNet::SendCS_CHAGE_ITEMMODIFYINFO() {
  send(CCS_CHAGE_ITEMMODIFYINFO{});
  listener_->showBusyIndicator(true);
}

}  // namespace quenza
