// What the messages about squares, money and cards do to the records, and which squares they offer.
#include <cmath>

#include "game/ui_hud.h"
#include "protocol/game/start_records.h"
#include "rules/skill_manager.h"
#include "state/string_table.h"
#include "tests/game/message_stage.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class BoardMessages : public MessageStage {
 protected:
  static int skillWith(SkillEffect effect) {
    for (const auto& [uid, skill] : skillCatalogue().skills()) {
      if (skill.effect == effect) return uid;
    }
    return 0;
  }

  static void formTeamWith(int mate) {
    global().getRoomInfo()->gameType = GameType::Team;
    for (const int seat : {kRival, kMe, kThird})
      stateOf(seat).team = seat == kMe || seat == mate ? Team::Red : Team::Blue;
  }

  // How many sprites a square has put on the board for its houses.
  static int housesOn(int index) {
    // Slots 3 to 5 hold the houses; the flag of the land is in slot 2 and is left out. Each
    // occupied slot adds 1, so three is the most.
    constexpr int kHotelSlot = 3, kVillaSlot = 5;
    int count = 0;
    for (int slot = kHotelSlot; slot <= kVillaSlot; ++slot) {
      count += board().getChildByTag(square(index).getStructTagBase() + slot) != nullptr;
    }
    return count;
  }
};

TEST_F(BoardMessages, HousesRiseOneAfterAnother) {
  give(5, kRival);
  receive(SScStructureChanged{.square = 5, .state = city(kRival, {Land, Villa, Building, Hotel})});
  EXPECT_TRUE(IsStructBuild(record(5), Hotel));
  for (const int expected : {1, 2, 3}) {
    // Looks at 200, 600 and 1000 ms after the message and expects one more house each time,
    // although the record had the hotel at once.
    sleep(200);
    EXPECT_EQ(housesOn(5), expected);
    sleep(200);
  }
}

TEST_F(BoardMessages, ALandmarkStandsAloneEvenWhenItsHousesComeWithIt) {
  receive(SScStructureChanged{.square = 5, .state = city(kRival, {Land, Villa, Building, Hotel, Landmark})});
  sleep(3000);
  EXPECT_EQ(housesOn(5), 0);
}

TEST_F(BoardMessages, TheFlagOfBareLandReturnsWhicheverHouseWasTheLast) {
  constexpr int kLandSlot = 2;
  for (const enPROPERTY_KIND house : {Villa, Building, Hotel}) {
    give(5, kRival, {Land, house});
    square(5).refresh();
    // The state sent is bare land, so the house goes and the flag in slot 2 has to come back, for
    // the villa, the building and the hotel in turn.
    receive(SScEarthquake{.attacker = kMe, .owner = kRival, .square = 5, .state = city(kRival)});
    sleep(6000);
    EXPECT_TRUE(board().getChildByTag(square(5).getStructTagBase() + kLandSlot)) << static_cast<int>(house);
  }
}

TEST_F(BoardMessages, AGiftThatRunsOutGivesThePanelsBack) {
  give(1, kMe);
  receive(SScCardTargetOffer{ChanceCard::CityTransfer, kMe});
  square(1).clickBlock();
  const CCVxPopupX& mine = *board().getHud(kMySeat)->getLayout();
  sleep(1200);
  // ASSERT, because if picking the square had not tinted the panel, the last check would pass
  // without proving anything.
  ASSERT_NE(mine.getControl("<scene>base")->getColor(), kNoTint);
  // The turn passes to the rival before a recipient has been picked, which ends the gift.
  receive(SScTurnOwner{.serverSeat = kRival, .turnsLeft = 20, .secondsLeft = 600});
  sleep(1200);
  EXPECT_EQ(mine.getControl("<scene>base")->getColor(), kNoTint);
}

TEST_F(BoardMessages, OnlyMyOwnBankruptcyTakesTheAutoPlayButtonAway) {
  stateOf(kMe).bankrupt = true;  // left by an earlier game
  receive(SScAutoPlayChanged{kMe, AutoPlayMode::On});
  // The rival goes first: his bankruptcy must leave my button, mine takes it away. In the other
  // order there would be no button left to keep.
  for (const int seat : {kRival, kMe}) {
    receive(SScBankruptcy{.serverSeat = seat});
    sleep(2200);
    EXPECT_EQ(game().getChildByFrontBitTag(GameLayer::AutoPlay) != nullptr, seat != kMe);
  }
}

TEST_F(BoardMessages, TheBankruptAreStillOutAfterARejoin) {
  stateOf(kMe).bankrupt = stateOf(kThird).bankrupt = stateOf(kRival).bankrupt = true;
  // The rival is marked bankrupt too but his cash is left alone. Of the two pieces checked below,
  // the one with both the mark and no cash disappears.
  stateOf(kMe).cash = stateOf(kThird).cash = 0;
  board().setGameStarted(false);
  const Message message = SScGameState{};
  Packet state = message.packet();
  dispatchSessionMessage(game(), state);
  EXPECT_TRUE(pieceOf(kRival).getIsVisible());
  EXPECT_FALSE(pieceOf(kThird).getIsVisible());
  // Announced again after the rejoin, for a player who is already out, this must not play the
  // banner.
  receive(SScBankruptcy{.serverSeat = kThird});
  receive(SScAutoPlayChanged{kMe, AutoPlayMode::On});
  sleep(2200);
  EXPECT_EQ(shownIn(board()).count("Bankruptcy"), 0u) << "long ago";
  CUIHud& mine = *board().getHud(kMySeat);
  EXPECT_TRUE(mine.getLayout()->isControlVisible("<btn>exit"));
  EXPECT_FALSE(mine.getLayout()->isControlVisible("<layer>autoIcon"));
  mine.onCommand(nullptr, "<_btn>back");
  Node* info = game().getChildByFrontBitTag(GameLayer::Information);
  ASSERT_TRUE(info) << "the panel answers before the next throw";
  info->forEachInTree([](Node& node) { EXPECT_FALSE(node.getName() == "<btn>autoPlayer" && node.getIsVisible()); });
}

TEST_F(BoardMessages, ARejoinRanksThePanelsAtOnceAndByTheirCitiesToo) {
  // By cash alone kThird would come last. The city in the record lifts him to first, and the ranks
  // are read without a sleep in between, so the message itself must have ranked the panels.
  stateOf(kRival).cash = 1002;
  stateOf(kMe).cash = 1001;
  stateOf(kThird).cash = 1000;
  SScGameState record;
  record.squares[1] = city(kThird);
  const Message message = record;
  Packet state = message.packet();
  dispatchSessionMessage(game(), state);
  const auto rankOf = [](int serverSeat) { return board().getHud(global().GetPNum_ByServPN(serverSeat))->getRank(); };
  EXPECT_THAT((std::array{rankOf(kThird), rankOf(kRival), rankOf(kMe)}), ElementsAre(1, 2, 3));
}

TEST_F(BoardMessages, TheRefreshAfterAnAbsenceEndsWhatWasMissed) {
  // A refresh has an empty body and goes straight to the session dispatcher instead of through
  // receive().
  const auto refresh = [this] {
    const Message message(MessageId::GameRefreshed, std::vector<uint8_t>{});
    Packet packet = message.packet();
    dispatchSessionMessage(game(), packet);
  };
  place(kRival, kStadium);
  receive(SScOlympicOffer{.serverSeat = kRival});
  const int lights = square(kStadium).getEffectTagBase();
  EXPECT_TRUE(board().getChildByTag(lights));
  stateOf(kThird).cash = 2000;
  game().setInVisibleProcess(true);
  receive(
      SScUserMoneyState{.serverSeat = kMe, .showsSalary = true, .kind = MoneyStateKind::Salary, .prizeMoney = 4321});
  stSTRUCT_INFO host = city(kRival);
  host.olympicCount = 1;
  receive(SScOlympicChanged{.square = 1, .state = host});
  refresh();
  EXPECT_EQ(shownIn(board()).count("4321"), 1u);
  EXPECT_FALSE(board().getChildByTag(lights));
  EXPECT_EQ(board().getHud(seatOf(kThird))->getRank(), 1);
  EXPECT_GT(board().getHud(seatOf(kMe))->getRank(), 1);
  EXPECT_TRUE(game().getChildByFrontBitTag(GameLayer::AutoPlay));

  receive(SScBankruptcy{.serverSeat = kMe});
  sleep(2200);
  refresh();
  EXPECT_FALSE(game().getChildByFrontBitTag(GameLayer::AutoPlay)) << "over the button that leaves";
}

TEST_F(BoardMessages, TheEndRanksThePanelsByTheLastMoneyOfAll) {
  stateOf(kRival).cash = 300;
  stateOf(kMe).cash = 200;
  stateOf(kThird).cash = 100;
  sleep(1100);
  // Changed just before the result and with no wait after it, so the result has to rank anew: 200,
  // 100 and 10 put me first and the rival last.
  stateOf(kRival).cash = 10;
  receive(SINGLEGAMEOVERRESULT{});
  const auto rankOf = [](int serverSeat) { return board().getHud(seatOf(serverSeat))->getRank(); };
  EXPECT_THAT((std::vector{rankOf(kMe), rankOf(kThird), rankOf(kRival)}), ElementsAre(1, 2, 3));
}

TEST_F(BoardMessages, ARefreshAfterTheEndOffersNoAutoPlay) {
  receive(SINGLEGAMEOVERRESULT{});
  const Message message(MessageId::GameRefreshed, std::vector<uint8_t>{});
  Packet packet = message.packet();
  dispatchSessionMessage(game(), packet);
  EXPECT_FALSE(game().getChildByFrontBitTag(GameLayer::AutoPlay));
}

TEST_F(BoardMessages, AResortTakesOnlyItsOwnerFromAPurchase) {
  stSTRUCT_INFO bought = city(kThird);
  bought.resortLevel = 1;
  // Both messages carry the same state with resort level 1. This one passes on the owner and
  // leaves the level at 0; the land message then sets it.
  receive(SScStructureChanged{.square = kResort, .state = bought});
  // The plus hands the macro a copy of the number rather than a reference to the field.
  EXPECT_EQ(+record(kResort).owner, kThird);
  EXPECT_EQ(+record(kResort).resortLevel, 0);
  receive(SScLandChanged{.square = kResort, .state = bought});
  EXPECT_EQ(+record(kResort).resortLevel, 1);
}

TEST_F(BoardMessages, ChangesToManySquaresSpareThoseNotConcerned) {
  give(1, kRival);
  give(3, kMe);
  record(5).festival = 1;  // nobody's, although its owner field reads 0 like the rival's seat
  // No square is listed, so what the rival owns by the records is cleared: square 1 goes, mine
  // stays. Square 5 shows that an owner field of 0 means nothing unless owned is set.
  receive(SScSquaresChanged{.serverSeat = kRival});
  EXPECT_FALSE(record(1).owned);
  EXPECT_TRUE(record(3).owned);
  EXPECT_TRUE(record(5).festival);

  SScEpidemic epidemic{.attacker = kRival, .owner = kMe};
  stSTRUCT_INFO sick = city(kMe);
  sick.sickness = 1;
  // The message calls all three squares mine, but square 1 lost its owner above and stays healthy:
  // the record decides who is hit, not the state in the message.
  epidemic.squares[1] = epidemic.squares[3] = epidemic.squares[39] = {true, sick};
  receive(epidemic);
  EXPECT_FALSE(record(1).sickness);
  EXPECT_TRUE(record(3).sickness);
}

TEST_F(BoardMessages, AGroupMoveIsRememberedAndSkipsSquaresOffTheBoard) {
  // Entries are read by server seat, and the rival's is 0, so he goes to the island. My piece and
  // kThird's get the 99 and the -1 and stay where they are.
  receive(SScGroupMove{.squares{kIsland, 99, -1, 5}});
  EXPECT_EQ(pieceOf(kRival).m_syncPos, kIsland);
  sleep(4000);
  EXPECT_EQ(pieceOf(kRival).m_curPos, kIsland);
  EXPECT_EQ(pieceOf(kMe).m_curPos, 0);
  EXPECT_EQ(pieceOf(kThird).m_curPos, 0);
}

TEST_F(BoardMessages, OthersHearHowARivalsThrowFromTheIslandEnds) {
  place(kRival, kIsland);
  receive(SScIslandOffer{kRival, 2});
  receive(SScDiceResult{.serverSeat = kRival, .kind = ThrowKind::StaysOnIsland});
  EXPECT_THAT(shownIn(game()), testing::Contains(tr("bubbleStillStuck")));
  receive(SScDiceResult{.serverSeat = kRival, .kind = ThrowKind::Normal, .leftIslandByCard = true});
  EXPECT_THAT(shownIn(game()), testing::Contains(tr("bubbleEscapedByCard")));
}

TEST_F(BoardMessages, OffersLetOnlyTheRightSquaresBePicked) {
  // kThird is my mate and the rival stands alone, so the board below has own, allied and hostile
  // squares to tell apart.
  formTeamWith(kThird);
  give(1, kMe, {Land, Villa});
  give(3, kMe, {Land, Villa, Building, Hotel, Landmark});
  give(kResort, kMe);
  give(5, kThird);
  give(9, kRival);  // a resort
  give(10, kRival);
  give(11, kRival, {Land, Villa});
  give(13, kRival, {Land, Villa, Building, Hotel, Landmark});
  const auto aim = [](ChanceCard card, int seat = kMe) { return SScCardTargetOffer{card, seat}; };
  // Landmark 3 can host but is barred from free building, exchange and gift; landmark 13 can be
  // blacked out but neither shaken nor sold. The earthquake also needs something to knock down, so
  // of 9, 10 and 11 it takes 11, which has a villa.
  const struct {
    const char* what;
    Message offer;
    SquareState state;
    std::vector<int> squares;
  } cases[]{
      {"free build", SScFreeBuildOffer{kMe}, SquareState::FreeBuildPick, {1, 5}},
      {"host city", SScOlympicOffer{kMe}, SquareState::OlympicPick, {1, 3, kResort, 5}},
      {"exchange", aim(ChanceCard::CityExchange), SquareState::ExchangeOwnPick, {1, kResort}},
      {"gift", aim(ChanceCard::CityTransfer), SquareState::TransferPick, {1, kResort}},
      {"earthquake", aim(ChanceCard::Earthquake), SquareState::AttackPick, {11}},
      {"sell-out", aim(ChanceCard::SellOut), SquareState::AttackPick, {9, 10, 11}},
      {"blackout", aim(ChanceCard::Blackout), SquareState::AttackPick, {9, 10, 11, 13}},
      {"travel", SScTravelOffer{kMe}, SquareState::Dimmed, {kAirport}},
      {"black hole", SScBlackHoleOffer{kMe}, SquareState::Dimmed, {0}},
      {"a rival's card", aim(ChanceCard::Blackout, kRival), SquareState::Dimmed, {}},
      {"a team mate's host city", SScOlympicOffer{kThird}, SquareState::Dimmed, {}},
      {"a team mate's free build", SScFreeBuildOffer{kThird}, SquareState::Dimmed, {}},
  };
  for (const auto& test : cases) {
    // Clears the marks of the previous row, which could otherwise be counted again.
    CObjectBlock::changeStateOfAll(SquareState::Idle);
    receive(test.offer);
    EXPECT_EQ(squaresIn(test.state), test.squares) << test.what;
  }
}

TEST_F(BoardMessages, ThereIsOneHostCityAndOneBlackHoleAtATime) {
  stSTRUCT_INFO host = city(kMe);
  host.olympicCount = 1;
  receive(SScOlympicChanged{.square = 1, .state = host});
  receive(SScOlympicChanged{.square = 3, .state = host});
  // A square off the board moves nothing: square 3 stays host, having taken over from square 1.
  receive(SScOlympicChanged{.square = -1});
  EXPECT_THAT((std::array{record(1).olympicCount, record(3).olympicCount}), ElementsAre(0, 1));

  const auto holes = [] { return std::array{record(5).blackHole, record(6).blackHole, record(7).blackHole}; };
  receive(SScBlackHoleChanged{.whiteHole = 5, .blackHole = 6});
  receive(SScBlackHoleChanged{.whiteHole = 7, .blackHole = 5});
  // A black hole is recorded as 1 and a white hole as 2. Square 5 turned from white to black, 7 is
  // the new white hole and 6 is cleared.
  EXPECT_THAT(holes(), ElementsAre(1, 0, 2));
  // The same square for both ends means that there are no holes any more.
  receive(SScBlackHoleChanged{.whiteHole = 6, .blackHole = 6});
  EXPECT_THAT(holes(), ElementsAre(0, 0, 0));
}

TEST_F(BoardMessages, AMovementSetsBothBalancesAndRemembersTheOldOnes) {
  const int64_t start = stateOf(kMe).cash;
  SScPlayMoneyState move{.payer = kMe, .payerCash = 70, .payee = kRival, .payeeCash = 900};
  EXPECT_EQ(receive(move), Dispatch::Handled);
  EXPECT_EQ(+stateOf(kMe).cash, 70);
  EXPECT_EQ(+stateOf(kRival).cash, 900);
  EXPECT_EQ(board().getPayerPreviousCash(), start);
  // The repeat must not touch the remembered cash either: that would become 70, and the balance
  // from before the movement would be lost.
  EXPECT_EQ(receive(move), Dispatch::Declined) << "the same again changes nothing";
  EXPECT_EQ(board().getPayerPreviousCash(), start);
}

TEST_F(BoardMessages, MoneyFliesAfterItsDelayOrAtOnceWhenThatIsNoNumber) {
  // Not a number, infinity, 1e30 and -1 count as no delay, so the money flies within the 90 frames
  // watched. A delay of 2 seconds is kept, and no flight is seen in that time.
  for (const float delay : {NAN, INFINITY, 1e30f, -1.0f, 2.0f}) {
    receive(SScPlayMoneyState{
        .payer = kMe, .payee = kRival, .amount = 50, .kind = MoneyMoveKind::Transfer, .delaySeconds = delay});
    bool flew = false;
    for (int frame = 0; frame < 90; ++frame, step()) flew |= board().isMoneyFlying();
    EXPECT_EQ(flew, delay != 2) << delay;
    sleep(6000);
  }
}

TEST_F(BoardMessages, OnlyAShownSalaryCountsALap) {
  // Sent twice, first without showsSalary: the change of 30 is added both times and makes 60, but
  // the lap counter rises with the second alone.
  SScUserMoneyState salary{
      .serverSeat = kRival, .cash = 500, .change = 30, .kind = MoneyStateKind::Salary, .prizeMoney = 7};
  receive(salary);
  EXPECT_EQ(pieceOf(kRival).m_roundCount, 0);
  salary.showsSalary = true;
  receive(salary);
  EXPECT_EQ(pieceOf(kRival).m_roundCount, 1);
  EXPECT_TRUE(pieceOf(kRival).isSalaryPending());
  EXPECT_EQ(+stateOf(kRival).accumulatedTotal, 60);
  EXPECT_EQ(+global().getEtcRoomInfo()->prizeMoney, 7);
}

TEST_F(BoardMessages, LuckyItemsActByTheirKind) {
  const auto gainBy = [](SkillEffect effect) {
    return SScPlayMoneyState{.payer = kBankSeat,
                             .payee = kThird,
                             .amount = 40,
                             .luckySkillId = skillWith(effect),
                             .luckyServerSeat = kThird};
  };
  global().getEtcRoomInfo()->prizeMoney = 0;
  // The allowance arrives before the move it belongs to, and its label waits for the piece: absent
  // right after the move, there 1.5 s later and gone after another 3 s. The prize money stays 0,
  // while the same 40 from a PrizeBonus skill is added to it.
  receive(gainBy(SkillEffect::IslandAllowance));
  const auto showsAllowance = [] { return shownIn(board()).contains(trf("squareAllowance", "40")); };
  receive(SScForcedMove{.serverSeat = kThird, .square = kIsland});
  EXPECT_FALSE(showsAllowance());
  sleep(1500);
  EXPECT_TRUE(showsAllowance());
  sleep(3000);
  EXPECT_FALSE(showsAllowance());
  EXPECT_EQ(+global().getEtcRoomInfo()->prizeMoney, 0);
  receive(gainBy(SkillEffect::PrizeBonus));
  EXPECT_EQ(+global().getEtcRoomInfo()->prizeMoney, 40);

  receive(SScHeldCardChanged{.serverSeat = kMe, .card = static_cast<uint8_t>(ChanceCard::Angel)});
  const int piercing = skillWith(SkillEffect::PierceDefence);
  // Declined, yet not without effect: the held card is gone afterwards and the piece is flagged.
  EXPECT_EQ(receive(SScChanceCardUsed{.serverSeat = kMe, .card = ChanceCard::Angel, .luckySkillId = piercing}),
            Dispatch::Declined);
  EXPECT_EQ(stateOf(kMe).heldCard, 0);
  EXPECT_TRUE(pieceOf(kMe).luckyItemSpendsCard);
}

TEST_F(BoardMessages, OnlyMyOwnAutoPlayClosesMyDecisionsAndNotAfterTheGame) {
  const auto asking = [&] { return game().getChildByFrontBitTag(GameLayer::Decision) != nullptr; };
  receive(SScTaxDue{.serverSeat = kMe, .estate = 1000});
  receive(SScAutoPlayChanged{kRival, AutoPlayMode::On});
  game().setGameOver(true);
  // After the game the mode is still recorded, but the open decision stays.
  receive(SScAutoPlayChanged{kMe, AutoPlayMode::On});
  EXPECT_EQ(stateOf(kMe).autoPlay, AutoPlayMode::On);
  EXPECT_TRUE(asking());
  game().setGameOver(false);
  receive(SScAutoPlayChanged{kMe, AutoPlayMode::On});
  EXPECT_FALSE(asking());
}

TEST_F(BoardMessages, NothingIsAskedWhenThereIsNothingToDecide) {
  // Three messages that need no answer from me: the skill exempts me from the tax, the toll is 0,
  // and the last question is the rival's.
  receive(SScTaxDue{.serverSeat = kMe, .estate = 1000, .luckySkillId = skillWith(SkillEffect::TaxExemption)});
  receive(SScDefenceOffer{.serverSeat = kMe, .card = ChanceCard::Angel, .square = 1, .toll = 0});
  receive(SScDefenceOffer{.serverSeat = kRival, .card = ChanceCard::Angel, .square = 1, .toll = 50});
  EXPECT_EQ(game().getChildByFrontBitTag(GameLayer::Decision), nullptr);
}

TEST_F(BoardMessages, NoSideGameRunsUnseen) {
  const auto running = [&] { return game().getChildByFrontBitTag(GameLayer::BonusGame) != nullptr; };
  receive(SScBettingMacau{.serverSeat = kRival});
  EXPECT_TRUE(running());
  // Once the game is processed unseen, the result removes the running side game and neither of the
  // two messages after it starts another.
  game().setInVisibleProcess(true);
  receive(SScBettingMacauResult{.serverSeat = kRival});
  EXPECT_FALSE(running());
  receive(SScBettingMacau{.serverSeat = kRival});
  receive(SScBokbulbokCardOpen{kRival, DrawKind::Fine, DrawTarget::Drawer});
  EXPECT_FALSE(running());
}

TEST_F(BoardMessages, TheSpriteFileDecidesHowManyTargetsADrawHas) {
  // Gives the file a layout for target 5 before the draw opens. Finding that layout among the
  // draw's children shows that the limit comes from the file and not from a fixed number.
  renameInSpriteFile("GameBokbulbok", "user_ID", "Step_03_Usertype5");  // it follows the last target's layout
  receive(SScBokbulbokCardOpen{kRival, DrawKind::Fine, DrawTarget{5}});
  receive(SScBokbulbokTargetMakeStart{});
  const Node* draw = game().getChildByFrontBitTag(GameLayer::BonusGame);
  ASSERT_TRUE(draw);
  EXPECT_TRUE(std::ranges::any_of(draw->getChildren(), [](Node* child) {
    const auto* step = dynamic_cast<CCVxPopupX*>(child);
    return step && step->getLayoutName() == "Step_03_Usertype5";
  }));
}

}  // namespace
}  // namespace quenza
