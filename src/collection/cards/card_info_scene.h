// The face of one character card, 160 x 210 with its lower left at the origin, as every screen shows it. A face is
// drawn once, by one InitCardInfo. With a handler it is a button: the command is "<btn>bg", and the sender's user data
// is the owned card, if there is one.
#pragma once

#include <map>

#include "state/item_records.h"
#include "ui/ui_layer.h"
#include "widgets/filled_when_shown.h"

namespace quenza {

struct _FIRST_CREATE_CARD_INFO;
struct _SKIN_INTEGRATION_INFO;
struct stCHARINFO;

inline constexpr Size kCardSize{160, 210};
inline constexpr auto kSkinFile = "spr/lobby_card_skin.vxspr";
inline constexpr auto kCardButton = "<btn>bg";
// Of a face in its layer, and of a strip of faces in its tab or layer.
inline constexpr int kCardHolderTag = 1;

enum class SkinBackground { Book = 0, Character = 1, Own = 2 };

// How to draw a skin's card.
struct _SkinInfo {
  const _SKIN_INTEGRATION_INFO* record = nullptr;
  bool equipped = false;
  bool plainLook = false;  // the character without the skin
  bool mayShowNew = true;
  SkinBackground background = SkinBackground::Book;
};

// Of the note that stands over the abilities of a card that is only material.
inline constexpr int kMaterialNoteDepth = 1;
// Whether such a card is only good for enchanting others.
bool isMaterialCard(int characterRow, int grade);

class cCardInfoScene : public FilledWhenShown<CCVxLayer> {
 public:
  using CommandHandler = CCVxUILayer::CommandHandler;

  QZ_NODE(cCardInfoScene)
  cCardInfoScene();

  void InitCardInfo(cQuenzaItem* card, CommandHandler onCommand = {});
  // Another player's card. False when the record names no known item.
  bool InitCardInfo(const stCHARINFO* card, CommandHandler onCommand = {});
  void InitCardInfo(const _FIRST_CREATE_CARD_INFO* starter);
  // The catalogue's card of that position, at level 1.
  void InitCardInfo(int index, int grade);
  // `showLevel` shows its top level.
  void InitCardInfo(const _ITEM_INFO* card, int grade, bool showLevel);
  void InitCardInfo(const _SkinInfo& skin, CommandHandler onCommand = {});
  // The place in a skin book of a skin that the player lacks.
  void InitSkinEmptyCardInfo(int number);

  // These set the scale that a turn comes back to.
  void UpdateScale(float scale) { UpdateScale(scale, scale); }
  void UpdateScale(float x, float y);
  void UpdateSize(Size size);
  // Fills a layer of the layout, in place of the face that was there.
  void placeIn(CCVxUILayer& layout, std::string_view layer);

  // The back shows the abilities. Cards from the catalogue and skins have none.
  void SetTurnCard(bool back);
  void ImmediatelyTurnCard(bool back);
  bool getIsTurn() const { return m_IsTurn; }

  void SetEquip(bool on) { setOverlay(Overlay::Equip, "equip_slot", on); }
  void SetClose(bool on) { setOverlay(Overlay::Close, "close", on); }
  void SetSelect(bool on) { setOverlay(Overlay::Select, "select", on); }
  // Selects the card if it is the one of that uid, and unselects it otherwise.
  void SetSelect(int64_t uid);
  // Swaps the frame of a skin for that of a worn one, and back.
  void SetLineVisible(bool visible);
  // Tells a guide's cards apart.
  void SetScriptCardNum(int number);

  // The front's layout; null until the card is drawn.
  CCVxUILayer* getCardBack() const { return m_CardBack; }
  // The back's layout; null until the card is first turned.
  CCVxUILayer* getCardTurn() const { return m_CardTurn; }
  // The owned card that is shown, or null.
  cQuenzaItem* getItem() const { return m_Item; }
  const _SkinInfo& getSkinInfo() const { return m_SkinInfo; }
  bool getIsButton() const { return static_cast<bool>(onCommand_); }

  QZ_PROPERTY(CCVxUILayer*, Frame);
  QZ_PROPERTY(std::string, FrameString);  // a skin's own frame

 private:
  enum class Overlay { Equip = 1, Close = 2, Select = 3 };
  enum class Depth { Backdrop, Picture, Frame, GradeLine, Name, Overlay, Selection, Hologram = 10 };

  struct Mark {
    std::string_view scene;
    Depth depth;
  };

  void drawItem();
  void drawGraded(const _ITEM_INFO& look, int row, int grade, int level);
  void drawRecord(const stQUENZA_ITEM& card, const _ITEM_INFO* skin);
  bool buildFront(std::string_view background, Ref* buttonData);
  CCVxUILayer* addPart(std::string_view file, std::string_view layout, Depth depth);
  CCVxUILayer* addFrame(std::string_view scene);
  void addGradeLine(int grade, int level);
  void addCharacter(const _ITEM_INFO& look, std::string_view wantedScene);
  void addHologram(std::string_view scene, Depth depth);
  void setOverlay(Overlay tag, std::string_view scene, bool on, Depth depth = Depth::Overlay);
  void showOverlay(Overlay tag);

  void buildBack();
  void showTurnedSide();

  RefPtr<cQuenzaItem> m_Item;
  std::optional<stQUENZA_ITEM> record_;  // what the back tells of
  _SkinInfo m_SkinInfo;
  CommandHandler onCommand_;
  CCVxUILayer* m_CardBack = nullptr;
  CCVxUILayer* m_CardTurn = nullptr;
  Node* parts_ = nullptr;  // everything on the front's background, in the card's space
  std::map<Overlay, Mark> overlays_;
  Vec2 originScale_{1, 1};
  bool m_IsTurn = false;
};

// Places a new face of the owned card in a layer of the layout.
cCardInfoScene* showCardIn(CCVxUILayer& layout, std::string_view layer, cQuenzaItem* card);

}  // namespace quenza
