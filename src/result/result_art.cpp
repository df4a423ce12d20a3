#include "result/result_art.h"

namespace quenza::result_art {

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
  CCVxPopupX* part = CCVxPopupX::simplePopup(kFile, layout);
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

}  // namespace quenza::result_art
