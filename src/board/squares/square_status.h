// Keeps what a square shows in line with its record: each part compares the record with what it showed last.
#pragma once

#include <array>

#include "board/object_block.h"

namespace quenza {

class CCVxFont;
class CCVxPopupX;
class SquareStatus;

// The toll written on the square, the multiplier that takes its place, and the name that glows during a blackout.
class SquareLabels {
 public:
  void update(CObjectBlock& square);
  // Every frame, since the square may be rising.
  void follow(const CObjectBlock& square) const;
  void removeFromBoard() const;
  Node* toll() const;
  Node* badge() const;
  float multiplier() const { return multiplier_; }

 private:
  void updateToll(CObjectBlock& square);
  void updateMultiplier(CObjectBlock& square);
  void showBadge(CObjectBlock& square, int multiplier);
  void updateLitName(CObjectBlock& square);
  void updateOwnerField(CObjectBlock& square);
  CCVxFont* addLabel(CObjectBlock& square, std::string_view effect, float size);
  Node& holder(CObjectBlock& square);

  WeakRef<Node> overlay_;
  WeakRef<Node> litName_;
  WeakRef<Node> ownerField_;
  std::optional<int> ownerColour_;
  WeakRef<CCVxFont> toll_;
  WeakRef<CCVxFont> badge_;
  int64_t shownToll_ = 0;
  float multiplier_ = 0;
};

// An effect of three scenes: "<stem>_a" opens it, "<stem>_b" stays and "<stem>_c" closes it.
class SquareRing {
 public:
  void open(SquareStatus& status, std::string stem);
  // Does nothing unless it is open. With no time to fade, the ring goes at once.
  void close(SquareStatus& status, float fadeSeconds);
  bool isOpen() const { return !stem_.empty(); }
  Vec2 inOutPoint() const;

 private:
  std::string stem_;
  WeakRef<CCVxSpriteACT> opening_;
  WeakRef<CCVxSpriteACT> kept_;
};

class SquareHoles {
 public:
  void update(SquareStatus& status);
  Vec2 entryPoint() const { return entryPoint_; }
  Vec2 exitPoint() const { return exitPoint_; }

 private:
  void openBlack(SquareStatus& status, int variant);
  void openWhite(SquareStatus& status, int variant);
  void close(SquareStatus& status);

  HoleKind seen_ = HoleKind::None;
  SquareRing black_;
  SquareRing white_;
  WeakRef<Node> blackKeep_;
  WeakRef<Node> whiteBackground_;
  Vec2 entryPoint_;
  Vec2 exitPoint_;
};

// Sickness, blackout or yellow dust.
class SquarePlague {
 public:
  static constexpr size_t kKindCount = 3;
  // The tint of a square with that record: white when nothing plagues it.
  static Color3 tintOf(const stSTRUCT_INFO& info);

  void update(SquareStatus& status, size_t kindIndex);

 private:
  struct Kind;
  static const std::array<Kind, kKindCount> kKinds;

  void begin(SquareStatus& status, const Kind& kind);
  void end(SquareStatus& status, const Kind& kind);

  int seenLevel_ = 0;
  SquareRing ring_;
  WeakRef<CCVxSpriteACT> buff_;
  WeakRef<CCVxSpriteACT> level_;
};

class SquareStatus {
 public:
  explicit SquareStatus(CObjectBlock& square) : square_(square) {}

  void update();
  void followSquare() const { labels_.follow(square_); }
  const SquareLabels& labels() const { return labels_; }
  const SquareHoles& holes() const { return holes_; }

  // For the parts.
  CObjectBlock& square() const { return square_; }
  // Adds a sprite to the board at the depth that its marker asks for.
  void addEffect(CCVxSpriteACT* sprite) const;
  void addAboveStructures(Node* node) const;
  void addAmongStructures(Node* node) const;

 private:
  void updateWaves();
  void updatePot(const CObjectBlock* start);
  void showPot(const CObjectBlock& start);
  void updateEventSprite();

  CObjectBlock& square_;
  SquareLabels labels_;
  SquareHoles holes_;
  std::array<SquarePlague, SquarePlague::kKindCount> plagues_;
  int64_t shownPot_ = 0;
  WeakRef<CCVxPopupX> potLabel_;
};

}  // namespace quenza
