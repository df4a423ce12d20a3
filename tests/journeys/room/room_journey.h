// What the room's journeys share: a second person in the room, and room for computer players only on request.
#pragma once

#include "base/files.h"
#include "protocol/replies/room_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "tests/support/bot_client.h"
#include "tests/support/match_journey.h"
#include "widgets/pre_load_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {

class RoomJourney : public MatchJourney {
 protected:
  static constexpr int kNeverMs = 3'600'000;
  static constexpr int kSettleMs = 700;
  static constexpr int kSilenceMs = 14'000;  // longer than any countdown

  // Past the first-visit guides, and on the first board instead of a random one, so that people meet.
  static constexpr auto kPreferences = R"({"AppSeedOpencount": "5", "AppMatchOpencount": "5", "LastPlayMapKind": "0"})";

  RoomJourney() {
    options.seatFillDelayMs = kNeverMs;
    writeFileAtomically(home.path() + "preferences.json", kPreferences);
  }

  USERINFO& account() { return server().player().user; }
  int64_t priceOf(int itemId) { return server().world().rules().items.GetItemInfo(itemId)->wholePrice(); }

  // Bob asks for a game of two: he joins the player's room, or opens one.
  void seatBob() {
    bob.emplace(server());
    bob->logIn("Bob");
    bob->send(CCS_ASK_AUTO_MATCH{.maxPlayers = 2});
    const auto found = bob->take<CSC_AUTO_MATCH_ROOM_INFO>().value();
    bob->send(CCS_ASK_ENTERCHAN{found.group, found.channel});
    if (found.createRoom) {
      bob->send(CCS_ASK_CREATEROOM{true, {.maxPlayers = 2}});
    } else {
      bob->send(CCS_ASK_ENTERROOM{.roomNumber = found.roomNumber, .roomKey = found.roomKey});
    }
    bob->send(CCS_READY{.state = ReadyState::NotReady});
  }

  void leaveResult(SCENE next) {
    const auto dismissFollowUps = [&] {
      if (!tryTap("<btn>popClose")) tryTap("<btn>cancle");
      return enabled("<btn>Exit");
    };
    waitUntil(dismissFollowUps, "the last follow-up");
    tap("<btn>Exit");
    waitScene(next);
  }

  // On the match screen.
  void rollToNextBoard() {
    touch({436, 220});
    sleep(kSettleMs);
  }

  // Each board has notices of its own.
  void expectTheFilesOfTheBoard() {
    const auto notices = cPreLoadManager::sharedClass()->GetPreLoadData(kNoticeFile);
    ASSERT_TRUE(notices);
    EXPECT_EQ(notices->file, CCVxSpriteACT::GetFileNameByMap(kNoticeFile));
  }

  void settleAndShoot(const std::string& name) {
    sleep(kSettleMs);
    shot("room/" + name);
  }

  std::optional<BotClient> bob;
};

}  // namespace quenza
