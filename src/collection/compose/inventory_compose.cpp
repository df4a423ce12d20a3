// The compose tab's list, its slots and the odds that they give.
#include "collection/compose/inventory_compose.h"

#include "collection/guides.h"
#include "collection/help/card_help_popups.h"
#include "collection/screen_parts.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_card_compose.vxspr";
constexpr Vec2 kPanelPosition{54, 182};
constexpr int kFewestCards = 2;
constexpr int kHelpDepth = 2;

constexpr auto kLuckyHintText = "s2023";
constexpr auto kPlainHintText = "s2051";
constexpr auto kNoGradeText = "s3527";
constexpr auto kGradeText = "s3528";
constexpr auto kNoOddsText = "s3529";
constexpr auto kOddsText = "s3530";

struct GradeLook {
  std::string_view name;
  std::string_view colorKey;
};
constexpr std::array<GradeLook, 6> kGrades{
    {{"C", "in1453"}, {"B", "in1454"}, {"A", "in1455"}, {"A+", "in1455"}, {"S", "in1456"}, {"S+", "in1456"}}};

// The odds are told only roughly, in per cent, and never as certain.
constexpr std::array kBandColorKeys{"in1457", "in1458", "in1459", "in1460", "in1461"};
// Gives five bands for 0 to 99, one for each colour key: 19 falls in band 0, 20 in band 1 and 99
// in band 4.
constexpr int kBandWidth = 20;
constexpr int kHighestOddsShown = 99;

// A sample's number is its place in this array, and also the slot that it is shown in.
constexpr std::array kGuideGrades{1, 0, 0};
constexpr int kLastGuideStepWithSamples = 5;
constexpr int kNoScriptNumber = -1;

// Slots count from 0 here and from 1 in the layout, so slot 0 is composeCard_1.
std::string slotLayer(int slot) { return formatText("<layer>composeCard_%d", slot + 1); }

}  // namespace

bool cInventoryCompose::init() {
  // The array starts out as zeros, which are not kEmpty. Without this no slot would be found free,
  // and CheckComposeCard would count all five as filled.
  slots_.fill(kEmpty);
  m_ComposeList = addPanel(kFile, "cardCompose", kPanelPosition, {this, &cInventoryCompose::OnCommand});
  return m_ComposeList && buildMenu(kFile, {this, &cInventoryCompose::OnCommand});
}

void cInventoryCompose::ClearComposeCard() {
  slots_.fill(kEmpty);
  UpdateComposeCard();
}

void cInventoryCompose::UpdateInventoryCompose() {
  // Has to come before the list is made: listCards leaves out the cards that are in slots, so
  // those just given back would be missing from both.
  ClearComposeCard();
  if (isGuideRunning(OutGameGuide::CardCompose) &&
      scriptSystem().GetCtrl(ScriptCtrl::Compose) <= kLastGuideStepWithSamples) {
    Script_UpdateInventoryCompose();
  } else {
    UpdateInventoryScroll();
  }
}

void cInventoryCompose::forgetUsedCards() {
  // During a guide the slots may hold sample numbers instead of uids, which the inventory can't
  // vouch for, so everything is built anew.
  if (isGuideRunning()) return UpdateInventoryCompose();
  for (int64_t& uid : slots_) {
    // A uid left behind would keep its slot taken, and CheckComposeCard would still count it, as
    // it looks at the slots and not at the inventory.
    if (!inventory().GetItem(uid)) uid = kEmpty;
  }
  UpdateInventoryScroll();
  UpdateComposeCard();
}

void cInventoryCompose::Script_UpdateInventoryCompose() {
  std::vector<cCardInfoScene*> samples;
  for (int number = 0; number < std::ssize(kGuideGrades); ++number) {
    setGuideCard(makeGuideCard(kGuideGrades[number]));
    samples.push_back(makeCardFace(getGuideCard(), {this, &cInventoryCompose::ScriptOnCommand}));
    samples.back()->setTag(number);
    samples.back()->SetScriptCardNum(number);
  }
  listCards(std::move(samples));
}

// The owned cards follow the faces that are given. Even an empty list is made, for the slots to give cards back to.
void cInventoryCompose::listCards(std::vector<cCardInfoScene*> faces) {
  ClearInventoryCompose();
  OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, getSortType());
  // Takes out the card that the player's character uses, which can't be composed, and the cards
  // that already lie in slots.
  std::erase_if(cards, [this](const cQuenzaItem* card) {
    return card->uid() == myUser().character.cardUid || std::ranges::count(slots_, card->uid()) > 0;
  });
  for (cQuenzaItem* card : cards) {
    if (isMaterialCard(card->characterRow(), card->grade())) continue;
    faces.push_back(makeListedCard(card, {this, &cInventoryCompose::OnCommand}));
    if (m_CardTurn) faces.back()->ImmediatelyTurnCard(true);
  }
  addChild(makeCardStrip(faces, kListView, {kListScale, kListGap}));
  // Counts more than the strip shows: the one added stands for the character's card that was taken
  // out above, and material cards are included although they get no face. With 20 cards owned and
  // 2 of them in slots, 17 remain and 18 are reported.
  showCardCount(static_cast<int>(cards.size()) + 1);
  showSortMarks();
}

OwnedItems cInventoryCompose::slottedCards() const {
  OwnedItems cards;
  for (const int64_t uid : slots_) {
    if (cQuenzaItem* card = inventory().GetItem(uid)) cards.push_back(card);
  }
  return cards;
}

// Gives 0 both for cards of the lowest grade and for empty slots, so callers check first that
// there are cards.
int cInventoryCompose::getLuckyComposeGradeType() const {
  int grade = 0;
  for (const cQuenzaItem* card : slottedCards()) grade = std::max(grade, card->grade());
  return grade;
}

// Counts filled slots: with three empty, 5 - 3 = 2 is just enough.
bool cInventoryCompose::CheckComposeCard() const {
  return kSlotCount - std::ranges::count(slots_, kEmpty) >= kFewestCards;
}

// Serves the faces in the list and those in the slots alike. The uid decides the direction: a card
// found in a slot goes back to the list, another one takes the first free slot. With all five
// taken, it stays in the list.
void cInventoryCompose::SelectComposeCard(Node* pressed) {
  const RefPtr<cQuenzaItem> card = pressed->getUserData<cQuenzaItem>();
  if (!card || card->uid() == myUser().character.cardUid) return;
  if (const auto held = std::ranges::find(slots_, card->uid()); held != slots_.end()) {
    *held = kEmpty;
    // Looks the card up again, since it may have left the inventory while its face was shown.
    // AddCardInfo then gets null and adds nothing.
    AddCardInfo(inventory().GetItem(card->uid()));
  } else if (const auto free = std::ranges::find(slots_, kEmpty); free != slots_.end()) {
    *free = card->uid();
    cUtil::RemoveCardInfo(list(), card->uid());
  }
  UpdateComposeCard();
}

void cInventoryCompose::AddCardInfo(cQuenzaItem* card) {
  if (!card || !list()) return;
  cUtil::AddCardInfo(list(), card, kListScale, {this, &cInventoryCompose::OnCommand});
  // Takes the last face of the strip for the new one, and turns it to match the others.
  if (m_CardTurn) facesOf(list()).back()->ImmediatelyTurnCard(true);
}

// Expects the numbers in the order 0, 1, 2: the first free slot stores the number, while the face
// is shown in the slot of that number. It doesn't use UpdateComposeCard, which would look the
// number up as a uid.
void cInventoryCompose::selectGuideCard(int number) {
  const auto free = std::ranges::find(slots_, kEmpty);
  if (number < 0 || number >= std::ssize(kGuideGrades) || free == slots_.end()) return;
  *free = number;
  cQuenzaItem* sample = makeGuideCard(kGuideGrades[number]);
  showInSlot(number, sample);
  // The buttons appear only with the third sample, although two cards are enough outside the
  // guide.
  showButtons(number + 1 == std::ssize(kGuideGrades));
  cUtil::RemoveCardInfo(list(), sample->uid());
}

// Clears the faces alone; slots_ keeps its contents until something else resets it.
void cInventoryCompose::CardLayerRemove() {
  for (int slot = 0; slot < kSlotCount; ++slot) showInSlot(slot, nullptr);
  myUser().composeGuideStep = kGuideStepDone;
}

void cInventoryCompose::UpdateComposeCard() {
  for (int slot = 0; slot < kSlotCount; ++slot) showInSlot(slot, inventory().GetItem(slots_[slot]));
  const OwnedItems cards = slottedCards();
  // Goes by the cards that the inventory still has, not by filled slots, so that the odds are
  // worked out from real cards.
  const bool ready = std::ssize(cards) >= kFewestCards;
  showButtons(ready);
  m_ComposeList->playControl("<scene>arrow", true);
  m_ComposeList->setControlVisible("<scene>arrow", ready);
  if (ready) return showOdds(cards);
  setColoredText(*m_ComposeList, "<_text>preserve", tr(kNoGradeText), kNoGradeText);
  setColoredText(*m_ComposeList, "<_text>preserve2", tr(kNoOddsText), kNoOddsText);
}

void cInventoryCompose::showInSlot(int slot, cQuenzaItem* card) {
  cCardInfoScene* face =
      showRemovableCard(*m_ComposeList, slotLayer(slot), card, {this, &cInventoryCompose::OnCommand});
  if (face && m_CardTurn) face->ImmediatelyTurnCard(true);
}

void cInventoryCompose::showButtons(bool ready) {
  m_ComposeList->setControlsVisible({"<btn>luckyCompose", "<btn>compose"}, ready);
  m_ComposeList->setControlsVisible({"<scene>disable", "<text>disable"}, !ready);
  if (!ready) return;
  getParent()->addChild(makeHint(kFile, "guide_2", kLuckyHintText));
  getParent()->addChild(makeHint(kFile, "guide_3", kPlainHintText));
}

void cInventoryCompose::showOdds(const OwnedItems& cards) {
  // Grades beyond the table are treated as its last entry, for the name as well as for the rate.
  const int grade = std::min<int>(getLuckyComposeGradeType(), kGrades.size() - 1);
  setColoredText(*m_ComposeList, "<_text>preserve", trf(kGradeText, kGrades[grade].name), kGrades[grade].colorKey);

  int points = 0;
  for (const cQuenzaItem* card : cards) points += itemCatalogue().GetCardGradeMixPoint(card->grade());
  const auto percent = static_cast<int>(inventory().GetCardMixPreservationRate(grade, points));
  // A rate of 47 gives band 2 and the text 40 to 60. A rate of 100 is first cut to 99, which gives
  // band 4 and 80 to 99, the upper end being capped as well.
  const int band = std::clamp(percent, 0, kHighestOddsShown) / kBandWidth;
  const int from = band * kBandWidth;
  setColoredText(*m_ComposeList, "<_text>preserve2",
                 trf(kOddsText, from, std::min(from + kBandWidth, kHighestOddsShown)), kBandColorKeys[band]);
}

// Turns the faces that exist now, passing over empty slots. Faces made later read m_CardTurn when
// they are added.
void cInventoryCompose::SetTurnCard() {
  m_CardTurn = !m_CardTurn;
  for (cCardInfoScene* face : facesOf(list())) face->SetTurnCard(m_CardTurn);
  for (int slot = 0; slot < kSlotCount; ++slot) {
    const Node* layer = m_ComposeList->getControl(slotLayer(slot));
    if (auto* face = layer ? layer->getChildByTag<cCardInfoScene>(kCardHolderTag) : nullptr)
      face->SetTurnCard(m_CardTurn);
  }
}

void cInventoryCompose::OnCommand(Node* sender, const std::string& command) {
  // Built once and shared by all instances, so the entries hold no object; dispatch is given the
  // one to act on.
  static const CommandTable<cInventoryCompose> kCommands{
      {"<btn>luckyCompose", &cInventoryCompose::askToComposeLucky},
      {"<btn>compose", &cInventoryCompose::askToCompose},
      {"<btn>shop", [](cInventoryCompose&) { goToShop(InventoryPage::Compose); }},
      {"<btn>Rating", &cInventoryCompose::toggleGradeOrder},
      {"<btn>Latest", &cInventoryCompose::toggleAgeOrder},
      {kCardButton, &cInventoryCompose::SelectComposeCard},
      {"<btn> turn", &cInventoryCompose::SetTurnCard},
      {"<btn>help", &cInventoryCompose::showHelp},
  };
  playEffect(SE::Click);
  // A running guide is asked first, and a command that it takes does not reach the table.
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

// Handles the sample cards, which act only through the guide: a press on sample 1 is passed on as
// "card1", and other commands keep their names. Whatever the guide doesn't take is dropped.
void cInventoryCompose::ScriptOnCommand(Node* sender, const std::string& command) {
  playEffect(SE::Click);
  const auto* button = dynamic_cast<CCVxMenuItemSprite*>(sender);
  const int number = button && command == kCardButton ? button->getScriptNum() : kNoScriptNumber;
  passToGuide(sender, number == kNoScriptNumber ? command : formatText("card%d", number));
}

void cInventoryCompose::showHelp() { getParent()->addChild(cComposeHelpPopup::node(), kHelpDepth); }

}  // namespace quenza
