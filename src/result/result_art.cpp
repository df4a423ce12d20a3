/*
 * Loads parts and effects, tints the game and builds the swelling actions for the result screen,
 * its follow-ups and the side games. playLooping builds on playOnce, and tintGame reaches the
 * board and the panels through the in-game data. The parts, effects and pop actions are handed
 * back unattached, so the caller must add or run them.
 */
#include "result/result_art.h"

#include "board/in_game_data.h"
#include "board/object_board.h"
#include "engine/actions.h"
#include "game/ui_hud.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"

namespace quenza::result_art {
namespace {

constexpr float kSwellScale = 1.2f;
constexpr float kSwellSeconds = 0.2f;
constexpr float kVanishSeconds = 0.1f;

}  // namespace

// Team endings share the entry of their solo form. The entries are static, so the returned pointer
// stays valid after the call.
const Monopoly* monopolyOf(EndKind kind) {
  static constexpr Monopoly kTriple{"Effect_Monopoly_Triple", "resultguide_triple"};
  static constexpr Monopoly kLine{"Effect_Monopoly_Line", "resultguide_line"};
  static constexpr Monopoly kTourism{"Effect_Tourism", "resultguide_tour"};
  switch (kind) {
    case EndKind::TripleMonopoly: return &kTriple;
    case EndKind::LineMonopoly:
    case EndKind::TeamLineMonopoly: return &kLine;
    case EndKind::TourismMonopoly:
    case EndKind::TeamTourismMonopoly: return &kTourism;
    default: return nullptr;
  }
}

CCVxPopupX* createPart(std::string_view layout) {
  CCVxPopupX* part = CCVxPopupX::simplePopup(kResultFile, layout);
  if (!part) return nullptr;
  part->skipOpenAction();
  part->adjustUINodeToPivot();
  return part;
}

CCVxSpriteACT* playOnce(std::string_view multiScene, std::string_view file) {
  CCVxSpriteACT* effect = CCVxSpriteACT::spriteMultiSceneWithFile(file, multiScene);
  if (effect) effect->playAnimation();
  return effect;
}

CCVxSpriteACT* playLooping(std::string_view multiScene, std::string_view file) {
  CCVxSpriteACT* effect = playOnce(multiScene, file);
  if (effect) effect->m_bLoop = true;
  return effect;
}

void tintGame(Color3 colour, float panelSeconds, float delay) {
  CObjectBoard* board = inGame().getObjectBoard();
  if (!board) return;
  const auto tint = [&](Node* node, float seconds) {
    // A fresh sequence is built for each node, and seats without a panel are skipped.
    if (node) node->runAction(act::sequence(act::delay(delay), CCVxRecurseTintTo::actionWithDuration(seconds, colour)));
  };
  tint(board, kBoardTintSeconds);
  for (int seat = 0; seat < kMaxSeats; ++seat) tint(board->getHud(seat), panelSeconds);
}

Action* popIn() { return act::sequence(act::scaleTo(kSwellSeconds, kSwellScale), act::scaleTo(kSwellSeconds, 1)); }

// Takes 0.3 seconds in all and leaves the node hidden but not removed; a caller that wants it gone
// must see to that afterwards.
Action* popOut() {
  return act::sequence(act::scaleTo(kSwellSeconds, kSwellScale), act::scaleTo(kVanishSeconds, 0), act::hide());
}

}  // namespace quenza::result_art
