// The login screen and, after the login, the hub that leads to every other screen. It also takes the server's
// account-wide messages, whichever screen is shown (lobby/messages). lobbyScene() is the short way to it.
#pragma once

#include "lobby/lobby_state.h"
#include "protocol/sns_type.h"
#include "shell/scene_base.h"

namespace quenza {

class cGiftScene;
struct _FRIEND_DETAIL_INFO;
struct _UserScoreInfo;
enum class NoticePage;
enum class WithdrawalAnswer : std::int32_t;

class cLobbyScene : public cSceneBase, public LoginView, public LobbyState {
 public:
  QZ_SCREEN(cLobbyScene, SCENE::Lobby)
  bool init();
  // Takes over from the lobby that a rebuild of the scenes has replaced.
  bool RestoreScene(const cLobbyScene* old);

  void StartScene() override;
  void EndScene() override;
  void ResumeScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;
  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;

  bool isCurrent() const;
  // The login, the connecting or the hub layout. Null before the first.
  CCVxUILayerEx* getUILayer() const { return m_UILayer; }
  QZ_PROPERTY(bool, FirstDelay);  // commands are ignored just after the touch that entered the hub

  // The way in (lobby_scene_login.cpp).
  void SetLogin();
  void ConnectToSNS();
  void StartConnect();
  void UpdateConnect(ConnectState state) override;
  void LoginMasterServer();
  void LoginGameServer(WithdrawalAnswer answer);
  void WithDrawlRollback(WithdrawalAnswer answer);
  void OnDoubleConnectionProcess();
  void EndConnect() override;
  void CloseConnect() override;

  // The hub (lobby_scene_hub.cpp). Only UpdateLobby() builds it; the others do nothing without it.
  void UpdateLobby() override;
  void UpdateEquip(bool front);
  void UpdateGiftCount();
  void UpdateGiftPoint();
  void UpdateHaveCardCount();
  void UpdateButton();
  void UpdateNewUI();
  void UpdateWeekClearTimeCounter();

  // Buttons (lobby_scene_commands.cpp).
  void OnCommand(Node* sender, const std::string& command);
  void OnCommandAppReviewReward(Node* sender, const std::string& command);

  // The rankings (lobby_scene_ranking.cpp).
  void ChangeRankListType(RankListType type);
  void SendAskRankInfo(bool aroundMe);
  void SendAskADDRankInfo(bool up);
  static void AddRankScoreInfo(const _UserScoreInfo& score);
  void UpdateFriendList();
  void RefreshFriendList();
  void ClearFriendList();
  void UpdateFriendListCloverButtons();
  void UpdateMyFacebookInfo();
  // Opens the detail of a listed user; null only lets the list scroll again.
  void SetFriendDetail(const _FRIEND_DETAIL_INFO* detail);

  // These ask only for a player who is logged in through a platform.
  static void SendMailBoxList();
  static void SendReceiveSPList();
  static void SendSendSPList();

  // Popups (lobby_scene_popups.cpp). A tag is shown once for each login.
  void pushPopupQueue(LobbyTag tag);
  void procSPointExpType(int expType, int point);
  void showGiftPointNotice(QueSpPopupData notice);
  void SetDaily(int64_t money, cQuenzaItem* item);
  void ShowLastweekRank();
  void showNotices(const std::vector<std::string>& texts);
  cGiftScene* GetGiftBox() const;
  void ShowGiftBox();
  // Opens over the current screen.
  static void showGiftBoxOffer();
  static void ShowRWPopNotice(NoticePage page);
  void RemovePopup();

 private:
  enum class Layout { None, Login, Connecting, Hub };

  void showLayout(Layout kind, std::string_view file, std::string_view name);
  CCVxUILayerEx* hub() const { return layoutKind_ == Layout::Hub ? getUILayer() : nullptr; }
  void enterHub();
  void DisableFirstDelay() { setFirstDelay(false); }

  void OnConnectSNS();
  void stopObservingLogin();
  void EndConnect2();
  void stopAwaitingTouch();

  void buildHub();
  void greetPlayer();
  void ShowBonusEvent(Node* ended);
  void showRestingBanner();

  void logInAsGuest();
  void logInThrough(eSNSTYPE platform);
  void startPlaying();
  void offerGuide();
  void OnCommandGuide(Node* sender, const std::string& command);
  void openLuckyItems();
  void openGiftBoxOffer();
  void showRankingRewards(RankListType type);
  void showMyDetail();
  void showNameInput();
  void showMyRank();

  CCVxUILayerEx* myRow() const;
  void showRankingTabs();
  void ActionRankingRewardTime();
  void showFriendRanking(Rect area);
  void showAllRanking(Rect area);
  bool extendAllRanking();

  void schedulePopups();
  void procPopupDisplay();
  Node* makeQueuedPopup(LobbyTag tag);
  Node* makeDailyCard();
  void showGreetingTip();

  WeakRef<CCVxUILayerEx> m_UILayer;
  Layout layoutKind_ = Layout::None;
};

// The registered lobby, shown or not. Null until the game's data has loaded.
cLobbyScene* lobbyScene();

}  // namespace quenza
