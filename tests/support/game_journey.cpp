/*
 * Starts a game on the practice server and steers the real client through it by touches. What is
 * asked of the player is read from the server's state, while the touches go to the buttons,
 * squares and panels that the client shows. One loop drives the play: it tests the caller's
 * condition, makes at most one move, lets some time pass and tests again. A count of the moves
 * made varies the choices of squares.
 */
#include "tests/support/game_journey.h"

#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "game/ui_hud.h"
#include "host/controls.h"
#include "net/net.h"
#include "result/result.h"
#include "server/account/account.h"
#include "server/world.h"
#include "shell/playing.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr auto kRollButton = "<btn>roll";
constexpr int kRoomNumber = 77;
constexpr int kThinkingMs = 200;
constexpr int kPanelRefreshMs = 800;  // the panels look at the cash only now and then
// One hour, in milliseconds.
constexpr int kLongestGameMs = 60 * 60'000;

struct PopupAnswer {
  PopupType type;
  std::vector<std::string_view> buttons;  // the first that can be pressed is
};

// The order of the buttons is the policy: a purchase is accepted if its ok button is enabled, and
// declined otherwise. If none of a popup's buttons is enabled, the search goes on with the next
// entry.
const PopupAnswer kPopupAnswers[] = {
    {PopupType::Purchase, {"<btn>ok", "<btn>cancel"}},
    {PopupType::PurchaseLandmark, {"<btn>ok", "<btn>cancel"}},
    {PopupType::PurchaseTourist, {"<btn>ok", "<btn>cancel"}},
    {PopupType::TakeOver, {"<btn>ok", "<btn>cancle"}},
    {PopupType::ChanceCard, {"<btn>use", "<btn>get", "<btn>ok"}},
    {PopupType::EscapeIsland, {"<btn>btn_3", "<btn>btn_2", "<btn>btn_1"}},
    {PopupType::Tax, {"<btn>ok", "<btn>taxOk"}},
    {PopupType::TollDefence, {"<btn>btnOk"}},
    {PopupType::AttackDefence, {"<btn>btnOk"}},
    {PopupType::BankLoan, {"<btn>ok"}},
    {PopupType::Bankrupt, {"<btn>ok"}},
};

template <class Predicate>
std::vector<int> squaresWhere(Predicate holds) {
  std::vector<int> indices;
  for (CObjectBlock* square : inGame().squares()) {
    if (holds(*square)) indices.push_back(square->getIndex());
  }
  return indices;
}

// Relies on the order of SquareState: the states that wait for a pick must stay together, from
// OlympicPick to BlackHolePick.
bool awaitsPick(const CObjectBlock& square) {
  return square.getState() >= static_cast<int>(SquareState::OlympicPick) &&
         square.getState() <= static_cast<int>(SquareState::BlackHolePick);
}

// Both the client's and the server's record go through this text, so two squares count as equal
// when it is the same. A field left out here is not compared, and a free square shows only its
// festival and hole.
std::string describe(const stSTRUCT_INFO& info) {
  if (!info.owned) return fmt::format("free, festival {}, hole {}", info.festival, info.blackHole);
  return fmt::format("seat {}, built {}, resort {}, monopoly {}, festival {}, olympics {}, hole {}", int{info.owner},
                     fmt::join(info.cell.built, ""), int{info.resortLevel}, info.monopoly, info.festival,
                     info.olympicCount, info.blackHole);
}

}  // namespace

server::GameService& GameJourney::games() { return server().world().service<server::GameService>(); }
// Needs a running game in which the player sits, since the result is dereferenced unchecked.
server::Game& GameJourney::serverGame() { return *games().gameOf(server().player()); }
void GameJourney::takeOverFromAutoPlay() {
  Node* button = nullptr;
  waitPopup(PopupType::AutoPlay)->forEachInTree([&](Node& node) {
    // Goes by the prefix alone, and the last match in the tree wins.
    if (node.getName().starts_with("<btn>")) button = &node;
  });
  tap(button);
  // Waits for both sides: the server must have dropped the flag and the client must have closed
  // the popup.
  waitUntil([&] { return !me().autoPlay && !popup(PopupType::AutoPlay); }, "auto play to end");
}

int GameJourney::mySeat() { return global().getMyPosPNum(); }

void GameJourney::enterGame(const GameTable& table, const Arrangement& arrange) {
  if (sceneId() == 0 || !global().getIsLogin()) logIn();
  bool started = false;
  // The hook has to be in place before the game is requested, as it is the only chance to rig the
  // first seat and arrange the server's game at its start.
  games().onGameStart = [&](server::Game& game) {
    if (table.iGoFirst) game.rigging().firstSeat = table.mySeat;
    if (arrange) arrange(game);
    started = true;
  };
  if (table.type == GameType::Computer) {
    setPlaying({.kind = Play::Computer, .board = table.mapKind});
    cNet::sharedClass()->SendCS_SINGLE_MATCH(table.mapKind, global().getAiDifficulty());
  } else {
    startRoomGame(table);
  }
  // A result screen still up from an earlier game holds the wait, even if there is a board.
  waitUntil([&] { return started && inGame().getObjectBoard() && !showsResult(); }, "the board");
  // The hook refers to locals of this call, so it must not outlive it.
  games().onGameStart = {};
  waitScene(SCENE::Game);
}

// Leaves client and server as the room screen would, without the minute that matching takes.
void GameJourney::startRoomGame(const GameTable& table) {
  server::Account& player = server().player();
  server::MatchPlan plan{.room{.number = kRoomNumber,
                               .masterUid = player.uid(),
                               .mapKind = table.mapKind,
                               .stake = table.stake,
                               .gameType = table.type,
                               .maxPlayers = static_cast<uint8_t>(table.players)}};
  global().ClearOtherPlayerInfo();
  // Set before the loop below, which translates server seats into client seats.
  global().setMyPosPNum(table.mySeat);
  setPlaying(plan.room);
  for (int seat = 0; seat < table.players; ++seat) {
    server::Account& account = seat == table.mySeat ? player : games().computerPlayer(seat);
    // Even seats are red and odd seats blue, whatever the game type. The flag in the middle is
    // true for everyone but the player.
    plan.seats[seat] = {&account, &account != &player, seat % 2 == 0 ? Team::Red : Team::Blue};
    cPlayer& known = *global().GetPlayerInfo(global().GetPNum_ByServPN(seat));
    known.user = account.user;
    known.serverSeat = seat;
    known.clientSeat = global().GetPNum_ByServPN(seat);
  }
  // Comes last: by now the client knows the room and everyone in it, as it must when the first
  // game messages arrive.
  games().start(std::move(plan));
}

void GameJourney::startGame(const GameTable& table, const Arrangement& arrange) {
  enterGame(table, arrange);
  playUntilMyThrow();
}

// The server may ask before the client has its button ready, so both have to agree.
bool GameJourney::awaitsMyThrow() { return me().question == TurnState::Throw && enabled(kRollButton); }

void GameJourney::throwDice(int first, int second) {
  // Only waits and answers nothing, so other questions before the throw must have been dealt with,
  // for instance by playUntilMyThrow.
  waitUntil([&] { return awaitsMyThrow(); }, "my throw", kTurnPatienceMs);
  // Goes to the front of the queue, ahead of dice that were loaded earlier.
  serverGame().rigging().dice.push_front({first, second});
  tap(kRollButton);
  // Without this wait, a second call could take the old question for a new one and press again.
  waitUntil([&] { return me().question != TurnState::Throw; }, "the server to take my throw");
}

CUIPopUp* GameJourney::popup(PopupType type) {
  // Popups hang directly under the scene or under the board, so only the children of these two are
  // searched. Either may be missing.
  for (Node* parent : std::initializer_list<Node*>{inGame().getSceneGame(), inGame().getObjectBoard()}) {
    if (!parent) continue;
    for (const auto& child : parent->getChildren()) {
      auto* found = dynamic_cast<CUIPopUp*>(&*child);
      // A popup that has no layout yet counts as absent, since its buttons could not be pressed.
      if (found && found->getLayout() && found->getPopupType() == type) return found;
    }
  }
  return nullptr;
}

CUIPopUp* GameJourney::waitPopup(PopupType type) {
  waitUntil([&] { return popup(type) != nullptr; }, fmt::format("popup {}", static_cast<int>(type)));
  return popup(type);
}

void GameJourney::tapSquare(int square) {
  // While the camera pulls back, the square may lie under a panel.
  waitUntil([] { return inGame().getObjectBoard()->numberOfRunningActions() == 0; }, "the camera to rest");
  const Vec2 center = inGame().getObjectBlock(square)->getBlockCenterByBoard();
  touch(inGame().getObjectBoard()->convertToWorldSpace(center));
}

void GameJourney::tapPanel(int seat) {
  const CUIHud* panel = inGame().getObjectBoard()->getHud(global().GetPNum_ByServPN(seat));
  // The seat is the server's, but the board keeps its panels by client seat.
  touch(host::screenRectOf(panel->getLayout()->button("<_btn>back")).center());
}

bool GameJourney::showsResult() {
  return std::ranges::any_of(sceneGame().getChildren(),
                             [](const auto& child) { return dynamic_cast<cResult*>(&*child); });
}

// The waiting loop calls playOn again and again. A question that ran out fails the journey even if
// the condition holds by then. The condition is tested before answering, so the question that
// fulfils it stays open for the caller: playUntilMyThrow returns with the roll button still
// unpressed.
void GameJourney::playUntil(const std::function<bool()>& condition, std::string_view what, int patienceMs) {
  const int timeouts = me().timeouts;
  std::optional<TurnState> asked;
  const auto playOn = [&] {
    if (me().timeouts > timeouts)
      fail(fmt::format("question {} ran out", static_cast<int>(asked.value_or(TurnState{}))));
    // Remembered for the failure message, because the question may be gone once the timeout is
    // noticed.
    if (me().question) asked = me().question;
    if (condition()) return true;
    if (!answer()) return false;
    // Counts only real moves. The pause gives client and server time to react before the next
    // look, so that one question is not answered twice.
    ++moves_;
    sleep(kThinkingMs);
    return false;
  };
  waitUntil(playOn, what, patienceMs);
}

void GameJourney::playUntilMyThrow() {
  playUntil([&] { return awaitsMyThrow(); }, "my throw");
}

void GameJourney::playToTheEnd() { playUntil(showsResult, "the result screen", kLongestGameMs); }

// Makes at most one move and returns whether it did. False means that there is nothing to do yet,
// and the caller tries again later.
bool GameJourney::answer() {
  // Comes before the check for a question, so the cards are picked even when the server's state
  // holds none.
  if (popup(PopupType::PlayOrder)) return tapFirst({"<btn>card0", "<btn>card1", "<btn>card2", "<btn>card3"});
  if (!me().question || me().autoPlay) return false;
  switch (*me().question) {
    case TurnState::Throw:
      if (!awaitsMyThrow()) return false;
      // Just before a throw nothing is moving on the board, so client and server can be compared
      // fairly.
      expectBoardMatchesServer();
      return tryTap(kRollButton);
    case TurnState::BonusGame: return tapFirst({"<btn>BtnStop", "<btn>BtnHigh"});
    case TurnState::DrawGame: return tryTap("<btn>start");
    // The order matters: each step is tried only if the one before it touched nothing.
    default: return answerPopup() || settleDebt() || pickSquare();
  }
}

bool GameJourney::answerPopup() {
  for (const PopupAnswer& known : kPopupAnswers) {
    if (!popup(known.type)) continue;
    for (const std::string_view button : known.buttons) {
      // A button that is on offer is waited for, since the popup may still be on its way.
      if (enabled(button)) return tryTap(button);
    }
  }
  return false;
}

// Marks one more square per call until the confirming button is enabled, and then presses that.
bool GameJourney::settleDebt() {
  if (!popup(PopupType::MustSell)) return false;
  if (enabled("<btn>taxOk")) return tryTap("<btn>taxOk");
  const auto unsold =
      squaresWhere([](auto& square) { return square.isInState(SquareState::ForSale) && !square.isMarkedForSale(); });
  // Everything for sale is already marked and it is still not enough, so one of the other ways out
  // is taken.
  if (unsold.empty()) return tapFirst({"<btn>Tax_2", "<btn>Tax_3"});
  // With three squares left and moves_ at 7, this takes index 1.
  tapSquare(unsold[moves_ % unsold.size()]);
  return true;
}

bool GameJourney::pickSquare() {
  if (const auto choices = squaresWhere(awaitsPick); !choices.empty()) {
    // The factor spreads successive picks over the board: with ten choices, moves 3 and 4 take
    // indices 1 and 8.
    tapSquare(choices[moves_ * 7 % choices.size()]);
    return true;
  }
  // Here a player is wanted instead of a square, and the first enemy's panel is tapped.
  if (!popup(PopupType::Transfer)) return false;
  tapPanel(serverGame().state().enemiesOf(mySeat()).front());
  return true;
}

bool GameJourney::tapFirst(std::initializer_list<std::string_view> controls) {
  return std::ranges::any_of(controls, [&](std::string_view control) { return tryTap(control); });
}

std::vector<std::string> GameJourney::boardDifferences() {
  const server::GameState& state = serverGame().state();
  std::vector<std::string> differences;
  // Collects every mismatch instead of stopping at the first, so that one failure shows the whole
  // picture.
  const auto compare = [&](const std::string& what, const auto& shown, const auto& held) {
    if (shown != held) differences.push_back(fmt::format("{} is {}, but the server has {}", what, shown, held));
  };
  for (const SeatedPlayer& player : seatedPlayers()) {
    const int seat = global().GetServPNum_ByPN(player.seat);
    const server::Player& held = state.players.at(seat);
    // Bankrupt players are left out, with their cash, panel and piece.
    if (held.bankrupt()) continue;
    compare(fmt::format("the cash of seat {}", seat), int64_t{player.record->state.cash}, held.cash);
    compare(fmt::format("the panel of seat {}", seat), player.panel->getAsset(), held.cash);
    compare(fmt::format("the square of seat {}", seat), player.piece->m_curPos, held.square);
  }
  for (CObjectBlock* square : inGame().squares()) {
    const int index = square->getIndex();
    compare(fmt::format("square {}", index), describe(square->getStructInfo()), describe(state.board[index]));
  }
  return differences;
}

void GameJourney::expectBoardMatchesServer() {
  // The first comparison may only have caught a panel that lags behind. After a pause everything
  // is compared afresh, and only that second result counts.
  if (!boardDifferences().empty()) sleep(kPanelRefreshMs);
  const std::vector<std::string> differences = boardDifferences();
  if (!differences.empty()) fail(fmt::format("{}", fmt::join(differences, "\n")));
}

}  // namespace quenza
