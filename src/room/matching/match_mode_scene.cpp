/*
 * Shows the stakes in a horizontal list and leads to the screen for the chosen one. StartScene
 * loads fresh layouts on every visit, fills in their texts and only then adds guide, badges and
 * offers. A tap on a stake passes from OnCommand through chooseStake and CheckTicket to
 * SelectSeed, which stores the kind of play and the stake before it changes the scene.
 */
#include "room/matching/match_mode_scene.h"

#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "room/matching/bonus_badges.h"
#include "room/matching/matching_common.h"
#include "rules/game_limits.h"
#include "rules/room_rules.h"
#include "script/script_mgr.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "social/shop/seed_ticket_popup.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

constexpr auto kEasyLevelText = "s3268";
constexpr auto kTooExperiencedText = "s3291";
constexpr auto kBusinessTicketsText = "s1677";
constexpr auto kFirstClassTicketsText = "s1678";

constexpr int kFrameDepth = 1;
constexpr float kButtonGap = 20;
constexpr float kIndentWithoutEasyMode = 43;

int maxEasyLevel() { return global().limits().MAX_EASYMODE_LEVEL; }

// Returns where the layout ends.
float appendToList(Node& list, CCVxUILayerEx* layout, float x) {
  const Size size = layout->getLayoutBounds().size;
  layout->setContentSize(size);
  layout->setPosition(x, 0);
  list.addChild(layout);
  // The list grows to the right edge of the newest layout and takes over its height. A first
  // layout 300 wide ends at 300, so with the gap of 20 the next one starts at 320.
  list.setContentSize({x + size.width, size.height});
  return x + size.width;
}

}  // namespace

bool cMatchModeScene::init() {
  cSceneBase::init();
  BuildBaseUI("lobbyBg_3", "myInforBg", {this, &cMatchModeScene::OnCommand});
  UpdateTitle(ScreenTitle::Stakes);
  return buildLayouts();
}

// Replaces the frame of an earlier visit. The two button layers get no parent here; the RefPtr
// members keep them alive until createStakeList adds them, and beyond that for the easy one when
// the player may not use it.
bool cMatchModeScene::buildLayouts() {
  getRoot()->removeChild(m_UILayer);
  m_UILayer = CCVxUILayerEx::simpleUI(kMatchingFile, "channel");
  m_EasyButtonLayer = CCVxUILayerEx::simpleUI(kMatchingFile, "channel_easybtn");
  m_ButtonLayer = CCVxUILayerEx::simpleUI(kMatchingFile, "channel_btn");
  if (!m_UILayer || !m_EasyButtonLayer || !m_ButtonLayer) return false;
  for (const auto& layout : {m_UILayer, m_EasyButtonLayer, m_ButtonLayer}) {
    layout->setCommandTarget(this, &cMatchModeScene::OnCommand);
  }
  getRoot()->addChild(m_UILayer, kFrameDepth);
  return true;
}

void cMatchModeScene::StartScene() {
  global().ShowKickMessage();
  userOptions().AddAppSeedOpencount();
  // The button layers of the last visit already sit in the old list, so new ones are needed before
  // createStakeList can add them to another.
  if (!buildLayouts()) return;

  m_EasyButtonLayer->setText("<_text>easylv", trf(kEasyLevelText, maxEasyLevel()));
  m_UILayer->setControlChild("<layer>channel", createStakeList());
  UpdateTicketCount();
  // The guide is for the first visit only, and only while the easy mode is open to the player.
  setMatchGuide(*this, userOptions().getAppSeedOpencount() <= 1 && mayPlayEasyMode());
  ShowBonusEvent();
  offerItemAfterLosingStreak();
}

// Once this screen is left, the offer for a losing streak is not repeated on the next one.
void cMatchModeScene::EndScene() { forgetLosingStreak(); }

// Takes the same way as the back button, through OnCommand, and so is ignored as well while the
// guide holds the touches.
void cMatchModeScene::keyBackClicked() { pressBackButton(*this); }

Node* cMatchModeScene::createStakeList() const {
  Node* content = Node::node();
  // With easy mode its buttons come first and the stakes follow after the gap; without it the
  // stakes start at a fixed indent of 43.
  const float stakesX =
      mayPlayEasyMode() ? appendToList(*content, m_EasyButtonLayer, 0) + kButtonGap : kIndentWithoutEasyMode;
  appendToList(*content, m_ButtonLayer, stakesX);

  const Rect view{{}, m_UILayer->getControlSize("<layer>channel")};
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Horizontal, view, content);
  list->getScrollBar()->setThumbColor(kThumbOnPaper);
  return list;
}

void cMatchModeScene::UpdateTicketCount() {
  // The method is public and may be called before the layouts are there.
  if (!m_ButtonLayer) return;
  // The unary plus passes the count as a value instead of the field itself, and widens a type
  // narrower than int. Index 0 holds business tickets, index 1 first class.
  m_ButtonLayer->setText("<_text>myticket_1", trf(kBusinessTicketsText, +myUser().seedTickets[0]));
  m_ButtonLayer->setText("<_text>myticket_2", trf(kFirstClassTicketsText, +myUser().seedTickets[1]));
}

void cMatchModeScene::ShowBonusEvent() {
  for (Node* button : {m_EasyButtonLayer->button("<btn>easy"), m_ButtonLayer->button("<btn>econo"),
                       m_ButtonLayer->button("<btn>business"), m_ButtonLayer->button("<btn>first")}) {
    // A button that its layout lacks is passed over.
    if (button) addBonusBadges(*button);
  }
}

void cMatchModeScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cMatchModeScene> kCommands{
      {"<btn>econo", &cMatchModeScene::chooseStake, kEconomyStake},
      {"<btn>business", &cMatchModeScene::chooseStake, kBusinessStake},
      {"<btn>first", &cMatchModeScene::chooseStake, kFirstClassStake},
      {"<btn>easy", &cMatchModeScene::chooseStake, kEasyStake},
      {"<btn>single", [](cMatchModeScene&) { changeScene(SCENE::AiMatch); }},
      {"<btn>lobbyBack", [](cMatchModeScene&) { changeScene(SCENE::Lobby); }},
      {"<btn>lobbyExit", [](cMatchModeScene&) { changeScene(SCENE::Lobby); }},
  };
  // Dropped before the click sounds, so a held touch gives no sign of having worked.
  if (guideHoldsTouches()) return;
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// The level is tested first, so a player too experienced for easy mode gets the explanation and no
// offer. When CheckTicket refuses, it has already opened what the player needs, and nothing is
// left to do here.
void cMatchModeScene::chooseStake(int seed) {
  if (seed == kEasyStake && !mayPlayEasyMode()) {
    cMessageBox::ShowMessageBox(BoxType::Ok, trf(kTooExperiencedText, maxEasyLevel()));
  } else if (CheckTicket(seed) == TicketCheck::Ok) {
    SelectSeed(seed);
  }
}

// Clovers come before tickets: a player who lacks both sees only the way to the clover shop.
// NoTicket is returned even if the offer could not be created.
cMatchModeScene::TicketCheck cMatchModeScene::CheckTicket(int seed) {
  if (!global().CheckSPoint()) {
    sceneManager().BuildGotoShop(Currency::Clovers);
    return TicketCheck::NoClovers;
  }
  if (global().CheckTicket(seed)) return TicketCheck::Ok;
  if (auto* offer = cSeedTicketPopup::node()) {
    offer->InitSeedTicket(seed, false);
    addChild(offer);
  }
  return TicketCheck::NoTicket;
}

void cMatchModeScene::SelectSeed(int seed) {
  const bool easy = seed == kEasyStake;
  setPlaying({.kind = easy ? Play::Easy : Play::Automatic, .stake = seed});
  changeScene(easy ? SCENE::EasyMatch : SCENE::Match);
}

void cMatchModeScene::OnReceive(Packet& packet) {
  static const MessageTable<cMatchModeScene> kMessages{&cMatchModeScene::onFreeChargeTime};
  kMessages.dispatch(*this, packet);
}

void cMatchModeScene::onFreeChargeTime(const FreeChargeTimeReply& reply) {
  myUser().lastFreeChargeTime = reply.lastFreeChargeTime;
}

}  // namespace quenza
