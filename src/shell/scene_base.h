// The layer that every screen derives from: the events that the scene manager sends it, a root for its content, and
// the background and top information bar that most screens share.
//
//   class cShopScene : public cSceneBase {
//    public:
//     QZ_SCREEN(cShopScene, SCENE::Shop)
//     bool init();  // calls cSceneBase::init(), then builds under getRoot()
#pragma once

#include <string>
#include <string_view>

#include "base/property.h"
#include "engine/layer.h"
#include "state/scene_id.h"
#include "ui/handler.h"

namespace quenza {

class CCVxUILayerEx;
class InfoBar;
class Packet;
struct _ITEM_INFO;
enum class ShopPopupType;
enum class ShopState;

// The headings that a background can show, by the number that UpdateTitle() takes.
enum class ScreenTitle {
  Inventory = 0,
  LuckyItems = 1,
  Shop = 2,
  Coins = 3,
  Money = 4,
  Clovers = 5,
  Cards = 6,
  Dice = 7,
  Rooms = 8,
  Stakes = 9,
  SinglePlay = 10,
  FirstStake = 11,  // the other two follow
};

class cSceneBase : public Layer {
 public:
  static constexpr int kLayerTag = 5000;
  using CommandHandler = Handler<Node*, const std::string&>;

  cSceneBase();
  bool init();

  // A screen is made once; these two bracket each time that it is shown. StartScene runs before it is on stage.
  virtual void StartScene() {}
  virtual void EndScene() {}
  // The app goes to the background, and comes back.
  virtual void PauseScene() {}
  virtual void ResumeScene() {}
  virtual void UpdateScene(float) {}
  // Every screen hears every message, shown or not.
  virtual void OnReceive(Packet&) {}
  // What the screen needs to come back as it is after a trip to the shop.
  virtual int returnState() const { return 0; }
  // Opens the shop's popup over the screen, in place of the last one. Only screens with the top bar have it.
  virtual void ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale = false);

  QZ_PROPERTY(SCENE, SceneID, SCENE::None);
  QZ_PROPERTY(bool, TouchUse);
  Layer* getRoot() const { return root_; }
  CCVxUILayerEx* getBG() const { return background_; }
  CCVxUILayerEx* getInfor() const;

  // Either name may be empty. The handler gets the background's commands, "<btn>lobbyBack" among them.
  void BuildBaseUI(std::string_view background, std::string_view infoBar, CommandHandler handler = {});
  // Shows the player's present clovers, coins, money and level.
  void UpdateBaseUI();
  void UpdateRoomMoney(int64_t amount);
  void UpdateTitle(ScreenTitle title);

 protected:
  // An engine scene that holds the screen.
  static Scene* wrapInScene(cSceneBase* screen, SCENE id);

 private:
  void OnInforCommnad(Node* sender, const std::string& command);
  void goToShop(ShopState page);

  Layer* root_ = nullptr;
  WeakRef<CCVxUILayerEx> background_;
  WeakRef<InfoBar> infoBar_;
};

}  // namespace quenza

// Gives a screen its static node() and scene().
#define QZ_SCREEN(Class, id) \
  QZ_NODE(Class)             \
  static ::quenza::Scene* scene() { return wrapInScene(node(), id); }
