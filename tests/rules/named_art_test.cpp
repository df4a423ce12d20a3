// Every file, scene and model that a baked table names has to be among the baked art.
#include <gtest/gtest.h>

#include "render/vx_model.h"
#include "render/vx_sprite.h"
#include "rules/rule_book.h"
#include "rules/table_file.h"
#include "state/sprite_files.h"
#include "ui/sprite.h"

namespace quenza {
namespace {

constexpr auto kGoodsFile = "spr/Store_Goods.vxspr";
constexpr auto kCardFile = "spr/largeCardBg.vxspr";

void expectScene(std::string_view file, std::string_view name) {
  EXPECT_TRUE(CCVxSprite::fileHasScene(file, name)) << file << " lacks the scene " << name;
}

void expectLayout(std::string_view file, std::string_view name) {
  EXPECT_TRUE(CCVxSprite::fileHasMultiScene(file, name)) << file << " lacks the multi-scene " << name;
}

void expectIcon(std::string_view name) {
  // An icon may be either kind of scene. The plain one is tried silently, so a missing icon is
  // reported as a missing multi-scene.
  if (!CCVxSprite::fileHasScene(kGoodsFile, name)) expectLayout(kGoodsFile, name);
}

// The tables write "no hologram" as one character.
void expectHologram(std::string_view name) {
  // An empty name passes unchecked as well.
  if (name.size() > 1) expectScene(kCardFile, name);
}

class NamedArt : public testing::Test {
 protected:
  // A failed load ends the test here, since empty tables would let the loops below pass without
  // checking anything.
  void SetUp() override { ASSERT_EQ(rules.load().failedPath, ""); }

  RuleBook rules;
};

TEST_F(NamedArt, OfItems) {
  for (const auto& [id, item] : rules.items.items()) {
    // The helpers report only file and scene; this adds the id of the item that names them.
    SCOPED_TRACE(id);
    expectIcon(item.iconScene);
    // Cards and skins are drawn from a sprite file of their own, which needs both layouts.
    if (item.type == ItemType::CharacterCard || item.type == ItemType::Skin) {
      for (const auto* layout : {"nameClass", "small_card"}) expectLayout("spr/" + item.spriteFile.str(), layout);
    }
    if (item.type == ItemType::Dice) {
      EXPECT_TRUE(VxModel::Model("model/" + item.spriteFile.str()));
      // Relies on an enchant row for each dice item, as the pointer is used without a check.
      EXPECT_TRUE(VxSprite::Sprite(rules.items.GetDiceEnchantInfo(id)->effectFile));
    }
    // A pack without a row, or with "-1" as its layout, has nothing to look for in the shop.
    if (const auto* pack = rules.client.GetCardPackSpr(id); pack && pack->shopSlotLayout.view() != "-1") {
      expectLayout("spr/lobby_shop.vxspr", pack->shopSlotLayout);
    }
  }
}

TEST_F(NamedArt, OfCardsAndSkins) {
  for (int grade = 0; grade < kCardGradeCount; ++grade) {
    // Rows count from 1, and the first null ends the grade, so rows after a gap would go
    // unchecked.
    for (int row = 1; const auto* card = rules.items.cardInfo(row, grade); ++row) {
      EXPECT_TRUE(rules.items.characterItem(row)) << row;
      expectScene(kCardFile, card->backSprite);
      expectHologram(card->hologramFront);
      expectHologram(card->hologramBack);
    }
  }
  for (const auto& [id, skin] : rules.items.skins()) {
    SCOPED_TRACE(id);
    expectScene(kCardFile, skin.backgroundScene);
    expectScene(kCardFile, skin.frameScene);
    expectHologram(skin.hologramFront);
    expectHologram(skin.hologramBack);
    expectLayout("spr/" + skin.popupSpriteFile.str(), "skin_pop");
  }
}

TEST_F(NamedArt, OfRewardBoxes) {
  // Collects the box types from all reward tables first, so that one loop can check them.
  // Duplicates do no harm.
  std::vector<int> boxTypes;
  for (int i = 0; const auto* row = rules.items.GetRankRewardInfo(i); ++i) {
    // A rank row names two boxes, one of them for first place.
    boxTypes.insert(boxTypes.end(), {row->reward, row->firstPlaceReward});
  }
  for (int i = 0; const auto* row = rules.items.GetPlayRewardInfo(i); ++i) boxTypes.push_back(row->boxType);
  // Rewards by place and by percentage are separate tables, told apart by this flag.
  for (const bool byPercent : {false, true}) {
    for (int i = 0; const auto* row = rules.items.GetAllRankRewardInfo(i, byPercent); ++i) {
      boxTypes.push_back(row->boxType);
      // -1 stands for no item, as it does for no box below.
      EXPECT_TRUE(row->itemInfoId == -1 || rules.items.FindItemInfo(row->itemInfoId)) << row->itemInfoId;
    }
  }
  for (const int type : boxTypes) EXPECT_TRUE(type == -1 || rules.items.GetBoxTypeInfo(type)) << type;

  const auto goods = VxSprite::Sprite(kGoodsFile);
  // Has to be fatal, because the loop below dereferences the sprite.
  ASSERT_TRUE(goods);
  // Read straight from the file: the rule book is asked for a box by its type, which would not
  // reach boxes that no reward names.
  const auto boxes = readRecords<_BOX_TYPE_INFO>("Data/BoxTypeInfo.dat").value();
  for (const auto& box : boxes) {
    expectIcon(box.iconScene);
    // The animation is a number within the goods sprite and not a name, so it is looked up by
    // index; -1 means none.
    EXPECT_TRUE(box.openAnimation == -1 || goods->GetXSprAni().GetMScenePt(box.openAnimation)) << box.id;
  }
}

TEST_F(NamedArt, OfLuckyItemsAndAdvice) {
  for (const auto& [uid, skill] : rules.skills.skills()) expectScene("spr/LuckyItem.vxspr", skill.iconScene);

  const auto& advice = rules.recommendations;
  // Advice and questions are numbered from 1 without gaps, and the loops end at the first number
  // that has no entry.
  for (int key = 1; const auto* tip = advice.GetRecommendItem1(key); ++key) expectIcon(tip->iconScene);
  for (int key = 1; const auto* tip = advice.GetRecommendItem2(key); ++key) expectIcon(tip->iconScene);
  for (int number = 1; const auto* question = advice.GetPsyQuestion(number); ++number) {
    expectScene("spr/Psychological_test.vxspr", question->pictureScene);
  }
}

}  // namespace
}  // namespace quenza
