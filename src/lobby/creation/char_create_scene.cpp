/*
 * Lets the player compare the starting cards, pick one and have a character made from it. A press
 * reaches UpdateSelectCharacter through OnCommand, which stores the index and redraws the details;
 * askName later reads that index and hands the card to the name popup. The request itself is sent
 * by the popup that confirms the name, which also leaves the name in RequestedName. The server's
 * answer comes in through OnReceive, and onCreated then takes that stored name as the player's.
 * Until a card is picked the index is kNoSelection and the create button is disabled.
 */
#include "lobby/creation/char_create_scene.h"

#include "collection/cards/card_info_scene.h"
#include "collection/help/card_status_info_popup.h"
#include "lobby/creation/char_create_success_popup.h"
#include "lobby/creation/name_input_popup.h"
#include "lobby/lobby_scene.h"
#include "protocol/message_table.h"
#include "protocol/replies/login_replies.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/plain_popup.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kCreationFailedText = "Character Create Failed";
constexpr auto kFace = "<layer>characterFace";
// Indexes run from 0 to 7, while the layout's controls are numbered 1 to 8.
constexpr int kStarterCount = 8;
constexpr int kFaceTag = 1;
constexpr int kSuccessDepth = 1;
constexpr int kHelpDepth = 2;

// Passes a missing starter on as null, so that callers can nest both lookups and check only the
// result.
const _ITEM_INFO* catalogueEntryOf(const _FIRST_CREATE_CARD_INFO* starter) {
  return starter ? inventory().GetItemInfo(starter->itemInfoId) : nullptr;
}

}  // namespace

bool cCharCreateScene::init() {
  cSceneBase::init();
  BuildBaseUI("characterselect", {}, {this, &cCharCreateScene::OnCommand});
  m_UILayer = CCVxUILayerEx::simpleUI(kMatchingFile, "CharacterInfo");
  // The scene still counts as made when its layout is missing, so m_UILayer can stay null.
  // UpdateInfo relies on this return and does not check it.
  if (!m_UILayer) return true;
  m_UILayer->setCommandTarget(this, &cCharCreateScene::OnCommand);
  m_UILayer->playControl("<scene>detail_info_ani", true);
  getRoot()->addChild(m_UILayer);
  UpdateInfo();
  return true;
}

void cCharCreateScene::StartScene() {
  playMusic(BGM::Lobby);
  // Brings the controls into the state without a choice, whatever the layout file shows at first.
  UpdateSelectCharacter(kNoSelection);
  // The lobby sends the entering touch here while this flag is set. Clearing it lets the next
  // touch there go on into the lobby.
  global().setIsCreateCharacter(false);
}

void cCharCreateScene::keyBackClicked() { cMessageBox::ShowMessageBoxTerminate(); }

void cCharCreateScene::UpdateInfo() {
  for (int index = 0; index < kStarterCount; ++index) {
    if (const _ITEM_INFO* card = catalogueEntryOf(inventory().GetFristCreateCardInfo(index))) {
      m_UILayer->setText(formatText("<text>char%d_Name", index + 1), tr(card->nameId));
    }
  }
}

// A second press on the chosen card is ignored, which saves building its face again. The reset to
// kNoSelection is let through even when nothing was chosen, because the index starts with that
// value and the first call from StartScene would otherwise do nothing.
void cCharCreateScene::UpdateSelectCharacter(int index) {
  const bool chosen = index != kNoSelection;
  if (!m_UILayer || (chosen && index == getSelectIndex())) return;
  setSelectIndex(index);
  m_UILayer->setControlsVisible({"<scene>statsBG", "<text>lsland", "<text>macau", "<text>tax", "<text>golden",
                                 "<text>cost", "<text>dice", "<text>takeover"},
                                chosen);
  m_UILayer->setControlVisible("<scene>prompt", !chosen);
  m_UILayer->setControlEnabled("<btn>create", chosen);
  // Index 2 lights "char3_chosen" and puts out the other seven. kNoSelection is -1 and matches no
  // slot, so it puts out all eight.
  for (int slot = 0; slot < kStarterCount; ++slot) {
    m_UILayer->setControlVisible(formatText("<scene>char%d_chosen", slot + 1), slot == index);
  }
  // What follows is only for the state without a choice: it empties what showStarter fills in.
  if (chosen) return showStarter(index);

  m_UILayer->setText("<text>name", "");
  m_UILayer->setText("<text>description", "");
  m_UILayer->setControlChild(kFace, nullptr, kFaceTag);
  cUtil::UpdateAbilityGauge(m_UILayer);
}

void cCharCreateScene::showStarter(int index) {
  const _FIRST_CREATE_CARD_INFO* starter = inventory().GetFristCreateCardInfo(index);
  const _ITEM_INFO* card = catalogueEntryOf(starter);
  if (!card) return;
  m_UILayer->setText("<text>name", tr(card->nameId));
  m_UILayer->setText("<text>description", tr(card->descriptionId));

  auto* face = cCardInfoScene::node();
  face->InitCardInfo(starter);
  face->UpdateSize(m_UILayer->getControlSize(kFace));
  m_UILayer->setControlChild(kFace, face, kFaceTag);
  cUtil::UpdateAbilityGauge(m_UILayer, starter);
}

void cCharCreateScene::OnCommand(Node* sender, const std::string& command) {
  // The number in the button's name takes the place of %d and is handed over, so
  // "<btn>char3_select" gives 3 and selects index 2.
  static const CommandTable<cCharCreateScene> kCommands{
      {"<btn>char%d_select", [](cCharCreateScene& scene, int number) { scene.UpdateSelectCharacter(number - 1); }},
      {"<btn>i", &cCharCreateScene::explainAbilities},
      {"<btn>create", &cCharCreateScene::askName},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cCharCreateScene::explainAbilities() {
  auto* help = cCardStatusInfoPopup::node();
  if (!help) return;
  help->InitCardStatusInfo({});
  addChild(help, kHelpDepth);
}

void cCharCreateScene::askName() {
  const _FIRST_CREATE_CARD_INFO* starter = inventory().GetFristCreateCardInfo(getSelectIndex());
  if (!starter) return;
  // `false` marks a new character rather than a name change, which decides the layout and the
  // request further on.
  addChild(makeFilled(&cNameInputPopup::InitNameInput, false, +myUser().userNumber, starter->itemInfoId));
}

void cCharCreateScene::OnReceive(Packet& packet) {
  static const MessageTable<cCharCreateScene> kTable{&cCharCreateScene::onCreated};
  kTable.dispatch(*this, packet);
}

// A refusal leaves the scene and the chosen card as they are, so the player can try again with
// another name.
void cCharCreateScene::onCreated(const CharacterCreatedReply& reply) {
  if (reply.result != kCharacterCreated) {
    cMessageBox::ShowMessageBoxError(kCreationFailedText, kNoticeTitle);
    return;
  }
  global().setNickName(getRequestedName());
  userOptions().setTutorialGuide(0);
  // Has to follow the reset above, or the old guide value would be the one saved.
  userOptions().SaveData();
  addChild(makeFilled(&cCharCreateSuccessPopup::InitPopup, false, getRequestedName()), kSuccessDepth);
}

}  // namespace quenza
