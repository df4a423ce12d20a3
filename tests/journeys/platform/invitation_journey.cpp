// Logins through the real lobby, and invitations that travel through the chat app into a room.
#include "base/clock.h"
#include "platform/launch_parameter.h"
#include "protocol/requests/login_requests.h"
#include "protocol/sns_type.h"
#include "server/web/platform_service.h"
#include "shell/dialogs/message_box.h"
#include "tests/journeys/room/room_journey.h"
#include "tests/support/platform_apps.h"

namespace quenza {
namespace {

class InvitationJourney : public RoomJourney {
 protected:
  void logInOnTheChatApp() {
    tap("<btn>brisel2");
    waitFor("Loading_touch");
    touch(kWorldCenter);
    waitText("Mabel");
    sleep(2000);
  }

  // Gives the launch parameter of Bob's invitation to his new room.
  std::string hostAsBob() {
    // Bob is a second client that speaks to the server by messages alone. He enters the channel
    // before creating the room, and the parameter names the same group and channel. The current
    // time makes the invitation a fresh one.
    bob.emplace(server());
    bob->logIn("Bob")->user.friendTickets = 1;
    bob->send(CCS_ASK_ENTERCHAN{kGroup, kChannel});
    bob->send(CCS_ASK_CREATEROOM{false, {.gameType = GameType::Solo, .maxPlayers = 2}});
    const ROOMINFO room = bob->take<RoomCreatedReply>().value().room;
    return fmt::format("InviteTime={}&Group={}&Channel={}&RoomSeq={}&Room={}&Platform=4", Clock::epochSeconds(), kGroup,
                       kChannel, +room.key, +room.number);
  }

  // Long enough for the rest of a login to pull the player away, if it were to.
  void expectToStayWithBob() {
    waitScene(SCENE::Room);
    sleep(6000);
    EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Room));
    EXPECT_TRUE(shows("Bob"));
    // Asserted first because the next check dereferences the room. Having Bob as its master shows
    // that the player sits in his room and not in a new one.
    ASSERT_TRUE(serverRoom());
    EXPECT_TRUE(serverRoom()->isMaster(*server().world().findAccount("Bob")));
  }

  static constexpr int16_t kGroup = 0;
  static constexpr int16_t kChannel = 1;
};

TEST_F(InvitationJourney, SeatsThePlayerFromTheHubUnlessItIsMalformed) {
  logInOnTheChatApp();
  EXPECT_EQ(+server().lastRequest<ASK_LOGININFO_ZANTORQ>()->platform, static_cast<int>(eSNSTYPE::ChatApp));
  const std::string invitation = hostAsBob();
  // One unknown field spoils the whole parameter. The same invitation without it works afterwards,
  // so the refusal leaves nothing behind that blocks it.
  platform_apps::openMessage(invitation + "&Extra=x");
  sleep(1000);
  EXPECT_FALSE(serverRoom());

  platform_apps::openMessage(invitation);
  expectToStayWithBob();
  for (const char* secret : {"-access.", "-refresh.", "desktop-pf"}) EXPECT_FALSE(logged(secret)) << secret;
}

TEST_F(InvitationJourney, ThatStartsTheGameOutlivesAnExpiredLogin) {
  server();
  // Stored before launch, so the game starts with a login that has already expired.
  platform_apps::storeLogin(_ePlatform::ChatApp, LoginFlag::ChatSessionLost);
  launch();
  platform_apps::openMessage(hostAsBob());
  // The expired login sends the player back to the intro after the invitation has come in. The
  // invitation must outlast this and be followed after the new login.
  waitUntil([&] { return logged("HxLogout"); }, "the trip back to the intro");
  tap("<btn>brisel2");
  expectToStayWithBob();
  shot("platform/invited");

  // The player was taken straight into the room, yet going back has to lead through the same
  // scenes as if they had walked there.
  for (const SCENE scene : {SCENE::Match, SCENE::MatchMode, SCENE::Lobby}) {
    back();
    waitScene(scene);
    sleep(kSettleMs);
  }
  waitFor("<btn>Lucky");
}

TEST_F(InvitationJourney, LeadsAFriendIntoThePlayersRoom) {
  logInOnTheChatApp();
  enterRoom({.withFriends = true});
  cMessageBox::ShowMirtoSendMessageBox(FriendMessage::RoomInvitation, "friend:Mabel");
  tap("<btn>yesBtn");
  const auto& messages = server().world().service<server::PlatformService>().messages;
  ASSERT_EQ(messages.size(), 1u);
  EXPECT_EQ(messages[0].to, "friend:Mabel");

  // Bob uses nothing but what the message carries, so a field that was written wrongly would keep
  // him out of the room. A parameter that cannot be parsed fails here, as value() throws.
  const LaunchParameter invitation = LaunchParameter::parse(messages[0].launchParameter).value();
  bob.emplace(server());
  const server::Account* guest = bob->logIn("Bob");
  bob->send(CCS_ASK_ENTERCHAN{invitation.group, invitation.channel});
  bob->send(CCS_ASK_ENTERROOM{.roomNumber = invitation.room, .roomKey = invitation.roomSeq});
  waitText("Bob");
  EXPECT_GE(serverRoom()->seatOf(*guest), 0);
}

}  // namespace
}  // namespace quenza
