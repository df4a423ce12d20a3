/*
 * Drives the game with weighted random tricks: touches, drags, typing, the back key, trips to the
 * background and trouble with the connection. Each trick is followed by a random pause, and a
 * keyboard that has come up is mostly typed into. All choices come from one generator with the
 * run's seed. Besides roaming freely, the monkey can tap in bursts and check that extra taps pay
 * for nothing, search for a way out of a screen, and compare the player's belongings with the
 * server's account.
 */
#include "tests/journeys/host/monkey.h"

#include "base/clock.h"
#include "engine/director.h"
#include "host/controls.h"
#include "host/game_host.h"
#include "protocol/requests/game_requests.h"
#include "room/booster_choice.h"
#include "server/account/account.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "tests/support/long_run.h"
#include "widgets/text_field.h"

namespace quenza {
namespace {

// Random touches take their time through a tutorial.
constexpr int kWayOutPatienceMs = 20 * 60'000;
constexpr int kLongestPauseMs = 500;
constexpr int kLongestIdleMs = 5'000;
constexpr int kLongestAbsenceMs = 20'000;
constexpr int kLongestDragMs = 600;
constexpr int kShortestRoundTripMs = 100;
constexpr int kLongestRoundTripMs = 5'000;

// The list covers empty-looking, overlong and multi-byte input, backspaces, and characters that
// mean something to format strings or markup.
constexpr std::string_view kTypings[] = {
    "Momo",   "7",        "hello there", "Ann",
    "\b\b\b", " ",        "%s%n%d{}",    "骰子大王",
    "🎲é",    "\"'\\<>&", "999999999",   "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW"};

// One entry for each button, in the form that tells namesakes apart.
std::vector<std::string> enabledButtons() {
  std::vector<std::string> buttons;
  std::map<std::string, int> namesakes;
  for (Node* node : host::visibleNodes()) {
    if (node->getName().empty()) continue;
    // Disabled namesakes and nodes that are no buttons are counted too, so the index agrees with
    // the order on the screen. If the first of two "<btn>ok" is disabled, the second is still
    // "<btn>ok#1".
    const int index = namesakes[node->getName()]++;
    if (const MenuItem* button = host::buttonOf(node); button && button->getIsEnabled())
      buttons.push_back(fmt::format("{}#{}", node->getName(), index));
  }
  return buttons;
}

template <class Answer>
bool agrees(const Message& message) {
  // A message that cannot be read as this answer counts as a refusal.
  const auto answer = message.as<Answer>();
  return answer && answer->accepted;
}

// Whether the request gives something away, or is the answer to an offer that does.
bool isPayment(const Message& request) {
  switch (request.id()) {
    using enum MessageId;
    // Sending one of these is enough to count as a payment. The offers further down depend on the
    // answer, since declining them costs nothing.
    case BuyMagicCard:
    case BuyFriendTicket:
    case BuyLuckyBox:
    case BuyItem:
    case BuyScoreShield:
    case ChangeNickname:
    case ChangeSlot:
    case ComposeCards:
    case EnchantCard:
    case EnhanceLuckyItem:
    case ExtendLuckyInventory:
    case GiveUpSingleMatch:
    case OpenFreeBox:
    case SellLuckyItem:
    case UpgradeDice:
    case WithdrawAccount: return true;
    case Build: return agrees<CCS_CHANGE_STRUCT>(request);
    case AnswerTakeover: return agrees<CCS_TAKE_OVER>(request);
    case SellForToll: return agrees<CCS_SELL_FOR_TOLL>(request);
    case TakeLoan: return agrees<CCS_ADD_LOAN>(request);
    case DeclareBankruptcy: return agrees<CCS_BANKRUPTCY>(request);
    case ChooseIslandEscape: return request.as<CCS_ISLAND_CHARGE_PAY>()->choice != IslandChoice::Wait;
    case AnswerDefence: return request.as<CCS_KEEP_CHANCE_CARD_USE>()->use;
    case BetBonusGame: return request.as<CCS_BETTING_MACAU>()->choice != BetChoice::Stop;
    default: return false;
  }
}

// They are paid for when the game starts.
int chosenBoosters() {
  int chosen = 0;
  // Each true adds one, so the result is the number of boosters chosen.
  for (int position = 0; position < BoosterChoice::kCount; ++position) chosen += BoosterChoice::wasChosen(position);
  return chosen;
}

bool takesInput() { return Director::shared().acceptsInput(); }

}  // namespace

// The game and the monkey start from the same seed, so a run can be repeated with it.
Monkey::Monkey() : random_(firstSeed()) { options.seed = firstSeed(); }

void Monkey::runWild(int milliseconds) {
  // The weights add up to 414, so nearly half of all tricks press a button, while the line breaks
  // about once in 414.
  static constexpr Trick kTricks[] = {{&Monkey::pressButton, 200},  {&Monkey::pressTwoButtonsAtOnce, 20},
                                      {&Monkey::touchAnywhere, 80}, {&Monkey::dragAnywhere, 25},
                                      {&Monkey::touchControl, 60},  {&Monkey::pressBack, 12},
                                      {&Monkey::idle, 10},          {&Monkey::visitBackground, 4},
                                      {&Monkey::breakLine, 1},      {&Monkey::changeLine, 2}};
  // The time is checked between tricks, so a long one can run past the end.
  for (const int64_t end = Clock::nowMs() + milliseconds; Clock::nowMs() < end;) performOneOf(kTricks);
}

void Monkey::burstAround(int milliseconds) {
  static constexpr Trick kTricks[] = {{&Monkey::burstOnButton, 20}, {&Monkey::pressBack, 1}};
  for (const int64_t end = Clock::nowMs() + milliseconds; Clock::nowMs() < end;) performOneOf(kTricks);
}

// Any change of scene counts as a way out. Backing out and text fields are among the tricks
// because some screens open in no other way.
void Monkey::findTheWayOut() {
  static constexpr Trick kTricks[] = {{&Monkey::pressButton, 10},
                                      {&Monkey::touchAnywhere, 5},
                                      {&Monkey::touchControl, 5},
                                      {&Monkey::touchTextField, 10},
                                      {&Monkey::backOut, 3}};
  const SCENE start = currentSceneId();
  const int64_t end = Clock::nowMs() + kWayOutPatienceMs;
  while (currentSceneId() == start) {
    if (Clock::nowMs() >= end) fail("the monkey cannot leave this screen");
    // Repeated in each round, as a game may begin during the search. With one turn left it soon
    // ends by itself.
    cutGameShort();
    performOneOf(kTricks);
  }
}

void Monkey::expectBelongingsInStep() {
  // Without delay on the line, six seconds are enough for messages still under way, since the
  // longest round trip is five. The old value is put back at the end.
  const int roundTripMs = std::exchange(server().line().roundTripMs, 0);
  sleep(kLongestRoundTripMs + 1'000);
  const server::Account& account = server().player();
  // Both sides are compared just when they are meant to be equal: logged in, connected, and with
  // no game running.
  if (global().getIsLogin() && account.online() && !account.runningGameMap && currentSceneId() != SCENE::Game) {
    EXPECT_EQ(+myUser().money, +account.user.money);
    EXPECT_EQ(myUser().coins(), account.user.coins());
    EXPECT_EQ(inventory().getInvenList().size(), account.items.size());
    for (const auto& [uid, item] : account.items) {
      const cQuenzaItem* mine = inventory().GetItem(uid);
      // The whole record is compared byte by byte. As the numbers of items are compared too, an
      // item that exists in the client alone is noticed.
      EXPECT_TRUE(mine && std::memcmp(&mine->getHaveItem(), &item, sizeof item) == 0) << "item " << uid;
    }
  }
  server().line().roundTripMs = roundTripMs;
}

void Monkey::cutGameShort() {
  server::Game* running = games().gameOf(server().player());
  // A game already in its last turn is left alone, and without a running game there is nothing to
  // cut.
  if (running && running->state().turnsLeft > 1) running->setTurnsLeft(1);
}

void Monkey::performOneOf(std::span<const Trick> tricks) {
  int total = 0;
  for (const Trick& trick : tricks) total += trick.weight;
  auto chosen = tricks.begin();
  // Walks along the weights until the draw falls inside one. With weights 20 and 1 the draw is 0
  // to 20: up to 19 it stays with the first trick, and 20 becomes 0 and picks the second. Since
  // the draw is below the total, the walk cannot leave the list.
  for (int draw = random_.below(total); draw >= chosen->weight; ++chosen) draw -= chosen->weight;
  (this->*chosen->perform)();
  if (game().java().isKeyboardShown() && random_.percent(70)) typeAnything();
  // At least one millisecond passes even if the trick did nothing, so the timed loops come to an
  // end.
  sleep(random_.between(1, kLongestPauseMs));
}

Vec2 Monkey::anyPoint() { return Vec2(random_.unit() * kWorldSize.width, random_.unit() * kWorldSize.height); }

// The less a button has been pressed the likelier it is, or the monkey would seldom get past the close buttons.
std::optional<Vec2> Monkey::tapButton() {
  std::multimap<double, std::string> byTurn;
  // The key is drawn from 0 up to the number of presses plus one, and the smallest is tried first.
  // A button never pressed stays below 1, one pressed nine times can reach nearly 10.
  for (const std::string& button : enabledButtons()) byTurn.emplace(random_.unit() * (presses_[button] + 1), button);
  for (const auto& [turn, button] : byTurn) {
    const int scene = sceneId();
    Node* control = find(button);
    // The place is worked out before the tap, because the press may remove the control.
    const Vec2 point = control ? host::screenRectOf(control).center() : Vec2();
    // A button that is covered cannot be tapped; the next in turn gets its chance, and the count
    // stays as it was.
    if (!tryTap(button)) continue;
    ++presses_[button];
    logInfo("Monkey pressed {} in scene {}", button, scene);
    return point;
  }
  return std::nullopt;
}

void Monkey::burstOnButton() {
  constexpr int kRestMs = 500;
  constexpr int kMostTaps = 5;
  constexpr int kSlipDistance = 15;
  constexpr int kAnswerMs = 100;
  // The rest separates this burst from the touches before it, so its first tap counts as a fresh
  // one.
  sleep(kRestMs);
  const std::optional<Vec2> point = tapButton();
  if (!point) return;
  sleep(kAnswerMs);
  // The number includes the tap already made, so one to four more follow.
  for (int tap = random_.between(2, kMostTaps); tap > 1; --tap) {
    // Both counts are taken anew for each tap, so that a failure belongs to the tap just made.
    const size_t sent = server().requests().size();
    const int boosters = chosenBoosters();
    const Vec2 slip(random_.between(-kSlipDistance, kSlipDistance), random_.between(-kSlipDistance, kSlipDistance));
    touch(TouchPhase::Began, *point + slip);
    sleep(random_.between(40, 80));
    touch(TouchPhase::Ended, *point + slip);
    // The pause stays a frame short of kRestMs, so the next tap still belongs to the burst.
    sleep(random_.between(kAnswerMs, kRestMs - host::GameHost::kSteppedFrameMs));
    if (chosenBoosters() > boosters) fail("a tap after the first chose a booster");
    const auto requests = std::span(server().requests());
    // The start is limited to the list's size, since subspan must not begin past the end if the
    // list has become shorter.
    for (const Message& request : requests.subspan(std::min(sent, requests.size()))) {
      if (isPayment(request)) fail(fmt::format("a tap after the first sent request {}", toNumber(request.id())));
    }
  }
}

void Monkey::pressTwoButtonsAtOnce() {
  // No random pause lies between the two presses, as that comes after a whole trick.
  pressButton();
  pressButton();
}

// Text fields and the cells of lists are no buttons.
void Monkey::touchControl() {
  constexpr int kTopmost = 25;
  std::vector<Node*> controls = host::visibleNodes();
  std::erase_if(controls, [](const Node* node) { return node->getName().empty(); });
  const int count = static_cast<int>(controls.size());
  // Chooses among the last 25 named nodes. With 40 of them the indices are 15 to 39; with fewer
  // than 25, all can be chosen.
  if (count > 0) touchAt(host::screenRectOf(controls[count - 1 - random_.below(std::min(count, kTopmost))]).center());
}

// Without a name there is no way out of character creation.
void Monkey::touchTextField() {
  const std::vector<Node*> nodes = host::visibleNodes();
  const auto field = std::ranges::find_if(nodes, [](Node* node) { return dynamic_cast<CTextField*>(node); });
  // The touch can bring up the keyboard, and performOneOf() then usually types something.
  if (field != nodes.end()) touchAt(host::screenRectOf(*field).center());
}

void Monkey::touchAnywhere() { touchAt(anyPoint()); }

void Monkey::touchAt(Vec2 point) {
  touch(TouchPhase::Began, point);
  // Up to two frames pass between touch and lift, so quick taps that end in the same frame occur
  // as well.
  step(random_.below(3));
  touch(TouchPhase::Ended, point);
}

void Monkey::dragAnywhere() {
  const Vec2 from = anyPoint();
  const Vec2 to = anyPoint();
  drag(from, to, random_.below(kLongestDragMs));
}

void Monkey::typeAnything() {
  type(random_.pick(kTypings));
  // The keyboard is looked at again, since the typing may have closed it. In the other cases the
  // input stays open for later tricks.
  if (game().java().isKeyboardShown() && random_.percent(60)) type("\n");
}

void Monkey::pressBack() {
  if (!takesInput()) return;
  logInfo("Monkey presses back");
  back();
}

void Monkey::backOut() {
  pressBack();
  // The pause gives a box brought up by the back key time to open, so that the button pressed next
  // can answer it.
  sleep(kLongestPauseMs);
  pressButton();
}

void Monkey::idle() { sleep(random_.below(kLongestIdleMs)); }

void Monkey::visitBackground() {
  logInfo("Monkey goes to the background");
  background();
  sleep(random_.below(kLongestAbsenceMs));
  // Connection and graphics context can be lost while the game is away, so it has to cope with
  // both on its return.
  if (random_.percent(10)) breakLine();
  if (random_.percent(10)) loseContext();
  foreground();
}

void Monkey::breakLine() {
  logInfo("Monkey loses the connection");
  server().dropConnections();
  if (random_.percent(50)) idle();  // or it would answer the box at once, and never see one that goes away
}

void Monkey::changeLine() {
  int& roundTripMs = server().line().roundTripMs;
  // A third of the lines have no delay. The value stays until the next change, and
  // expectBelongingsInStep() relies on its upper limit.
  roundTripMs = random_.percent(33) ? 0 : random_.between(kShortestRoundTripMs, kLongestRoundTripMs);
  logInfo("Monkey has a line of {} ms", roundTripMs);
}

}  // namespace quenza
