// What the player sees of each message. Every case leaves a screenshot in shots/messages/.
#include "tests/game/message_stage.h"
#include "tests/support/log_capture.h"

namespace quenza {
namespace {

// Runs tables of messages against the same arranged board. For each case it compares what is on
// screen before and after, so a text that was already there does not count as the message's doing.
class ShownMessages : public MessageStage {
 protected:
  static constexpr int kMyCity = 6, kHotelCity = 7, kRivalCity = 19;

  struct Case {
    const char* name;
    Message message;
    // Milliseconds from the message to the comparison, which has to fall while the effect is on
    // screen: most bubbles get 500, the bankruptcy 3000.
    int afterMs;
    std::vector<std::string> appears;  // texts and multi-scenes that were not there before
  };

  void expectShown(std::initializer_list<Case> cases) {
    for (const Case& test : cases) {
      SCOPED_TRACE(test.name);
      arrangeBoard();
      // Opened after the board is arranged, so that log lines from the arranging are not held
      // against the message.
      const LogCapture log;
      // A set is sorted, as set_difference requires of both its inputs.
      const std::set<std::string> before = shownIn(game());
      EXPECT_EQ(receive(test.message), Dispatch::Handled);
      sleep(test.afterMs);
      std::vector<std::string> appeared;
      std::ranges::set_difference(shownIn(game()), before, std::back_inserter(appeared));
      // Extra sprites or texts are tolerated; a missing one fails the case.
      EXPECT_THAT(appeared, testing::IsSupersetOf(test.appears));
      shot(std::string("messages/") + test.name);
      // Lets the rest of the effect play out, so that a complaint logged late still counts against
      // this case.
      sleep(5000);
      EXPECT_THAT(log.lines, testing::IsEmpty());
    }
  }

  // The caller names the mark by member pointer: with &stSTRUCT_INFO::blackout the result is a
  // rival city with land, villa and building whose blackout is 1.
  static stSTRUCT_INFO rivalCityWith(uint8_t stSTRUCT_INFO::*mark) {
    stSTRUCT_INFO state = city(kRival, {Land, Villa, Building});
    state.*mark = 1;
    return state;
  }

  template <class Attack>
  static Attack areaAttack(const stSTRUCT_INFO& outcome) {
    Attack attack{.attacker = kMe, .owner = kRival};
    // Squares 19 and 20 both belong to the rival on the arranged board, so the attack's owner
    // matches the records it changes.
    attack.squares[kRivalCity] = attack.squares[kRivalCity + 1] = {true, outcome};
    return attack;
  }

 private:
  // The rival lacks one square of the third side.
  void arrangeBoard() {
    // Windows left by the previous case would be in the snapshot taken before the message, and the
    // same text shown again would not count as new.
    game().removeLayers({GameLayer::Decision, GameLayer::Information, GameLayer::Notice, GameLayer::BonusGame});
    seatPlayers(3, kMe);
    openBoard();
    for (const int index : {17, kRivalCity, 20, 22}) give(index, kRival, {Land, Villa, Building});
    give(kMyCity, kMe, {Land, Villa});
    give(kHotelCity, kMe, {Land, Villa, Building, Hotel});
    give(18, kRival);
    place(kMe, kRivalCity);
    place(kRival, kMyCity);
    place(kThird, kStadium);
    // Gives the board time to settle, since whatever turned up after the snapshot would count as
    // new.
    sleep(700);
  }
};

TEST_F(ShownMessages, OthersDecisionsAreBubbles) {
  expectShown({
      {"build_offer", SScBuildOffer{kRival, kMyCity}, 500, {"Planning to build..."}},
      {"island_offer", SScIslandOffer{kRival, 2}, 500, {"Planning an escape..."}},
      {"piece_notice", SScPieceNotice{kRival}, 500, {"I'm out of here!"}},
      {"travel_offer", SScTravelOffer{kRival}, 500, {"Where to next?"}},
      {"takeover_offer", SScTakeoverOffer{kRival}, 2500, {"Shall I take it over?"}},
      {"sell_offer", SScSellOffer{kRival, 9000}, 500, {"Raising cash..."}},
      {"olympic_offer", SScOlympicOffer{kThird}, 900, {"Choosing a host city..."}},
      {"target_offer", SScCardTargetOffer{ChanceCard::CityTransfer, kRival}, 500, {"Giving a city away..."}},
      {"bonus_game", SScBettingMacau{kRival}, 500, {"Feeling lucky!"}},
      {"notice_bubble", SScGameNotice{kRival, NoticeReason::NoMoneyToTravel}, 500, {"I can't pay the fare"}},
  });
}

TEST_F(ShownMessages, CardsActOnSquares) {
  // The square is the same for each card; of the uses below, only the shield also names the attack
  // it wards off.
  const auto used = [](ChanceCard card, ChanceCard attack = {}) {
    return SScChanceCardUsed{.serverSeat = kRival, .card = card, .square = kRivalCity, .attack = attack};
  };
  // The buildings are those arrangeBoard() put on the two squares, with the owners swapped.
  const SScCityExchange exchange{
      kRival, kMe, kMyCity, city(kRival, {Land, Villa}), kRivalCity, city(kMe, {Land, Villa, Building})};
  expectShown({
      {"sell_out", SScSellOut{kRival, kRivalCity}, 900, {"ChanceIcon_start_8"}},
      {"earthquake", SScEarthquake{kMe, kRival, kRivalCity, city(kRival, {Land, Villa})}, 1600, {"ChanceIcon_start_6"}},
      {"aliens", areaAttack<SScAlienInvasion>(city(kRival)), 3400, {"UFO_1"}},
      {"exchange", exchange, 1800, {"Change_A_to_D", "Change_D_to_A"}},
      {"transfer",
       SScCityTransfer{.newOwner = kThird, .square = kMyCity, .state = city(kThird, {Land, Villa})},
       1500,
       {"Give_A_to_B"}},
      {"blackout",
       SScBlackout{kMe, kRival, kRivalCity, rivalCityWith(&stSTRUCT_INFO::blackout)},
       3400,
       {"Blackout! No toll"}},
      {"sandstorm",
       SScSandstorm{kMe, kRival, kRivalCity, rivalCityWith(&stSTRUCT_INFO::yellowDust)},
       3400,
       {"Sandstorm! Half toll"}},
      {"epidemic", areaAttack<SScEpidemic>(rivalCityWith(&stSTRUCT_INFO::sickness)), 3400, {"Epidemic! Half toll"}},
      {"shield", used(ChanceCard::Shield, ChanceCard::SellOut), 3700, {"Attack blocked!"}},
      {"angel", used(ChanceCard::Angel), 900, {"An angel pays for me!", "ChanceIcon_start_3"}},
      {"half_toll", used(ChanceCard::HalfToll), 900, {"Half toll for me!", "ChanceIcon_start_2"}},
      {"buffs", SScBuffsChanged{kRival, {.ripOffPrice = true, .doubleMove = true}}, 900, {"double", "ripOff"}},
      {"held_card", SScHeldCardChanged{kMe, static_cast<uint8_t>(ChanceCard::Shield)}, 1500, {"a_Shield"}},
  });
}

TEST_F(ShownMessages, MoneyAndPropertyChangeHands) {
  const SScFestivals festivals{{1, 10, 26}, {{{.festival = 1}, {.festival = 1}, {.festival = 1}}}};
  expectShown({
      {"toll", SScPlayMoneyState{kMe, 1700, kRival, 2300, 300, MoneyMoveKind::Toll}, 900, {"Toll"}},
      {"prize", SScPrizeMoney{4321}, 1500, {"4321"}},
      {"takeover", SScSquareTakenOver{kMe, kRival, kRivalCity}, 1500, {"Receipt_D_to_A"}},
      {"landmark",
       SScStructureChanged{kMe, kHotelCity, city(kMe, {Land, Villa, Building, Hotel, Landmark})},
       1500,
       {"LandMark_keep_7"}},
      {"bankruptcy", SScBankruptcy{kRival}, 3000, {"Bankruptcy"}},
      {"travel", SScTravelResult{kRival, 3}, 600, {"arrival mark", "spaceship_c_front"}},
      {"monopoly", SScMonopoly{5, true}, 1000, {"ColorMonopoly", "Fireworks"}},
      {"host_city",
       SScOlympicChanged{kRival, kRivalCity, rivalCityWith(&stSTRUCT_INFO::olympicCount)},
       1000,
       {"Worldcup"}},
      {"festivals", festivals, 1500, {"Festival"}},
      {"black_hole", SScBlackHoleChanged{kIsland, 3}, 1500, {"blackhole_1_b", "whitehole_5_b"}},
      {"threat", SScEndThreat{kRival, kRivalCity}, 700, {"ThreatLine_other", "LineThreat"}},
      {"auto_play", SScAutoPlayChanged{kRival, AutoPlayMode::On}, 700, {"auto_01"}},
  });
}

TEST_F(ShownMessages, EveryNoticeHasItsLayoutForMeAndForOthers) {
  const LogCapture log;
  std::vector<int> popups;
  // Reasons 0 to 20 go to the rival first and then to me, and a popup from either message puts the
  // reason on the list once.
  for (int reason = 0; reason <= 20; ++reason) {
    receive(SScGameNotice{kRival, static_cast<NoticeReason>(reason)});
    receive(SScGameNotice{kMe, static_cast<NoticeReason>(reason)});
    step();
    if (game().getChildByFrontBitTag(GameLayer::Decision)) popups.push_back(reason);
    // Without this, the popup of reason 5 would still be found for 6, and 6 would wrongly join the
    // list.
    game().removeLayers({GameLayer::Decision});
  }
  EXPECT_THAT(popups, testing::ElementsAre(3, 4, 5, 7, 8, 9, 11, 12, 13, 14, 17, 19));
  EXPECT_THAT(log.lines, testing::IsEmpty());
}

}  // namespace
}  // namespace quenza
