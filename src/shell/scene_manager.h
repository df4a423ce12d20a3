// Owns every screen, changes between them, hands each server message to all of them, and builds the overlays that
// they share. sceneManager() is the short way to it.
#pragma once

#include <map>
#include <optional>

#include "base/property.h"
#include "base/shared.h"
#include "rules/item_info.h"
#include "rules/room_rules.h"
#include "shell/overlay_tags.h"
#include "shell/scene_base.h"
#include "shell/shell_hooks.h"
#include "state/social_state.h"

namespace quenza {

class cSceneManager : public Shared<cSceneManager> {
 public:
  static constexpr int kNoMapLoaded = -1;

  // Registers the scenes that need no rule tables: intro, patch and reconnect.
  void Init();
  // Makes all the others anew. Only the game scene can be kept.
  void RestoreScene(SCENE keep = SCENE::None);
  // Nothing of the screens' own lives in the GL context.
  void RestoreResource() {}

  // Null, with a log line, for an id that is not registered.
  Scene* GetScene(SCENE id, bool start = false);
  cSceneBase* GetSceneBase(SCENE id);
  bool isRegistered(SCENE id) const { return scenes_.contains(id); }
  template <class Screen>
  Screen* find(SCENE id) {
    return isRegistered(id) ? dynamic_cast<Screen*>(GetSceneBase(id)) : nullptr;
  }

  SCENE getCurSceneID() const { return curSceneID_; }
  cSceneBase* getCurScene() const { return curScene_; }
  // Null unless the current screen is of that class.
  template <class Screen>
  Screen* current() const {
    return dynamic_cast<Screen*>(getCurScene());
  }
  // Null when there is no current screen.
  Layer* currentRoot() const;

  void ChangeScene(SCENE id);
  void PauseScene();
  void ResumeScene();

  void RecvPacketProcess(Packet& packet);

  void BuildIndicator(bool show);
  void BuildGotoShop(std::optional<Currency> lacking);
  void BuildFriendInvite(bool slideIn);
  // Offers the invitation that has just arrived, or turns it down when the player is busy.
  void CheckFriendInviteResponse(eInviteType kind);
  void BuildSomeOneFriendInvite(eInviteType kind);
  void BuildBookMarkFriend(bool open);
  void refreshBookMarkFriend();

  // The lobby's buttons and what they open.
  void BuildOption(bool show);
  void UpdateOption();
  void CreateOptionPopup();
  void CreateGuidePopup();
  void CreateNoticeButton();
  void CreateMenuButton();
  void RemoveOptionPopup() { removeFromRoot(OverlayTag::Options); }
  void RemoveGuidePopup() { removeFromRoot(OverlayTag::GuidePopup); }
  void RemoveNoticeButton();
  void RemoveMenuButton() { removeFromRoot(OverlayTag::MenuButton); }

  // Set from the first change to the room until a change to anything else.
  QZ_PROPERTY(bool, InGameLoading);
  QZ_PROPERTY(bool, EasyGameLoading);
  // The board whose sprite files are preloaded. Only a loading that has ended sets it.
  QZ_PROPERTY(int, MapKind, kNoMapLoaded);

  // Kept for the platform bridge.
  QZ_PROPERTY(bool, AcceptMirtoLoginInfo);
  QZ_RECORD_PROPERTY(FriendMap, FriendCacheData);
  QZ_PROPERTY(bool, IsFriendCacheData);

 private:
  void setCurSceneID(SCENE id) { curSceneID_ = id; }
  void setCurScene(cSceneBase* screen) { curScene_ = screen; }
  void registerScene(SCENE id, Scene* scene);
  SCENE detourThroughLoading(SCENE target);
  void answerHeartbeat();
  static void closeOverlays(cSceneBase& screen);

  bool inLobby() const { return curSceneID_ == SCENE::Lobby; }
  bool sceneShowsInvitations() const;
  void addToRoot(Node* overlay, OverlayDepth depth, OverlayTag tag);
  void removeFromRoot(OverlayTag tag);
  Node* lobbyOverlay(OverlayTag tag) const;

  std::map<SCENE, RefPtr<Scene>> scenes_;
  WeakRef<Scene> shown_;
  RefPtr<cSceneBase> curScene_;
  SCENE curSceneID_ = SCENE::None;
};

inline cSceneManager& sceneManager() { return *cSceneManager::sharedClass(); }
inline void changeScene(SCENE id) { sceneManager().ChangeScene(id); }
inline SCENE currentSceneId() { return sceneManager().getCurSceneID(); }

}  // namespace quenza
