// CCVxUILayer: turning the tracks of a layout into controls and decoration.
#include "base/log.h"
#include "base/text.h"
#include "engine/action.h"
#include "ui/menu.h"
#include "ui/ui_layer.h"

namespace quenza {
namespace {

constexpr std::string_view kBoundType = "<bound>";

bool isChildType(std::string_view type) { return type.starts_with("<_"); }

// The mark is read from the script's text, whereas a control's type is read from the track's name.
bool givesLayoutBounds(const XScript* script) {
  return script && equalsIgnoringCase(CCVxUILayer::typeTokenFromString(script->text), kBoundType);
}

// The known kinds always count as controls; any other needs a place in the layout.
bool isControl(const CCVxUILayer::ControlProperty& property) {
  const std::string_view type = CCVxUILayer::typeTokenFromString(property.name);
  if (type.empty() || equalsIgnoringCase(type, kBoundType)) return false;
  // A "<layer>" thus needs a scene or a script, and takes its rect from it.
  return property.track->GetDataAsScene() || property.track->GetDataAsScript() || property.isType("btn") ||
         property.isType("scene") || property.isType("text") || property.isType("custom");
}

CCVxLayer* createEmptyLayer(const Rect& rect) {
  CCVxLayer* layer = CCVxLayer::node();
  layer->setContentSize(rect.size);
  layer->setPosition(rect.origin);
  return layer;
}

}  // namespace

std::string_view CCVxUILayer::typeTokenFromString(std::string_view fullName) {
  const size_t open = fullName.find('<');
  // Without a '<', open is npos and this search fails as well, so one test covers both a missing
  // '<' and a missing '>'. "ok" and "<btn" both give an empty token.
  const size_t close = fullName.find('>', open);
  return close == std::string_view::npos ? std::string_view() : fullName.substr(open, close - open + 1);
}

std::string_view CCVxUILayer::nameTokenFromString(std::string_view fullName) {
  const size_t close = fullName.find('>');
  return close == std::string_view::npos ? fullName : fullName.substr(close + 1);
}

bool CCVxUILayer::ControlProperty::isType(std::string_view kind) const {
  std::string_view type = typeTokenFromString(name);
  if (type.empty()) return false;
  // "<_Text>" loses "<_" and ">" and is compared as "Text"; "<text>" loses one character at each
  // end.
  type.remove_prefix(isChildType(type) ? 2 : 1);
  type.remove_suffix(1);
  return equalsIgnoringCase(type, kind);
}

bool CCVxUILayer::createUIFromMultiScene(std::string_view file, SpriteItem multiScene) {
  CCVxSprite* layout = CCVxSprite::spriteMultiSceneWithFile(file, multiScene);
  const XMSceneData* tracks = layout ? layout->getMultiScene(layout->getIndex()) : nullptr;
  // Nothing has been stored yet, so after a failure the layer is still unbuilt and may be tried
  // again.
  if (!tracks) return false;

  file_ = file;
  multiScene_ = tracks->name;
  layout_ = layout;
  // Only a first value: a "<bound>" track met in createTracks replaces it. That is why the
  // placement waits until the tracks are done.
  bounds_ = layout->aniGetBoundingRect();
  root_ = CCVxNode::node();
  addChild(root_);
  // Needs file_, layout_ and root_ set: the tracks load their sprites from the first, are measured
  // with the second and hang under the third.
  createTracks(*tracks);
  startTrackReplays();
  adjustUINodeToPivot(true);
  return true;
}

// Each run of tracks between two controls becomes one sprite, which keeps the layout's drawing order.
void CCVxUILayer::createTracks(const XMSceneData& layout) {
  const int count = static_cast<int>(layout.tracks.size());
  // With the tracks background, "<btn>ok", glow and shade, the runs are 0..0 and 2..3 with the
  // button between them. A control at index 0 gives the run 0..-1, which addDecoration skips.
  int runStart = 0;
  for (int index = 0; index < count; ++index) {
    const XTrackData& track = layout.tracks[index];
    auto made = makeControlProperty(track);
    if (!made) {
      // The track stays part of the current run. If there are several such tracks, the last one
      // sets the bounds.
      if (givesLayoutBounds(track.GetDataAsScript())) bounds_ = track.GetDataAsScript()->rect.toRect();
      continue;
    }
    addDecoration(runStart, index - 1);
    runStart = index + 1;
    // Each property has its own allocation, so this reference, and the pointers handed out by
    // getControlProperty, survive the growth of the vector. The property is kept even when no node
    // is made for it.
    const ControlProperty& property = *properties_.emplace_back(std::move(made));
    Node* node = onCreateControl(property);
    // addControl refuses a null node, so the && also guards the call on node.
    if (addControl(node, property.name, property.parent) && track.hidden) node->setIsVisible(false);
  }
  addDecoration(runStart, count - 1);
}

void CCVxUILayer::addDecoration(int firstTrack, int lastTrack) {
  if (lastTrack < firstTrack) return;
  // Each run gets its own sprite of the whole multi-scene, limited to its tracks. If it cannot be
  // loaded, only that run is missing.
  CCVxSprite* part = CCVxSprite::spriteMultiSceneWithFile(file_, layout_->getIndex());
  if (!part) return;
  part->setMultiSceneDrawingTrackScope(firstTrack == 0 ? -1 : firstTrack, lastTrack);
  part->playAnimation();
  decoration_.emplace_back(part);
  root_->addChild(part);
}

// Null means that the track is decoration. The property points at the track's data instead of
// copying it.
std::unique_ptr<CCVxUILayer::ControlProperty> CCVxUILayer::makeControlProperty(const XTrackData& track) {
  auto property = std::make_unique<ControlProperty>();
  property->name = track.name;
  property->track = &track;
  if (!isControl(*property)) return nullptr;

  if (const XSceneRef* reference = track.GetDataAsScene()) {
    const Rect artwork = layout_->getBoundingRect(CCVxSprite::DrawingType::Scene, reference->scene);
    // Artwork with origin (-10, -5) and size 20x10, at scale 2 and position (100, 50), gives the
    // origin (80, 40) and size 40x20.
    property->layoutRect = Mat3::MakeTransform(reference->position, 0, reference->scale).applyToRect(artwork);
    property->scale = reference->scale;
  } else if (const XScript* script = track.GetDataAsScript()) {
    property->layoutRect = script->rect.toRect();
  }

  property->rect = property->layoutRect;
  if (isChildType(typeTokenFromString(track.name))) {
    // Child controls do not change lastPlainControl_, so "<layer>box", "<_text>a", "<_text>b" puts
    // both texts into box. If the lookup finds no node, the parent is null, the rect stays in
    // layout space and addControl uses the root.
    property->parent = getControl(lastPlainControl_);
    // If the parent's own origin lies at (100, 50) without scaling, a child at (120, 60) gets (20,
    // 10). Only the origin is converted; the size stays as the layout gives it.
    property->rect.origin = convertLayoutToNodeSpace(property->rect.origin, property->parent);
  } else {
    lastPlainControl_ = track.name;
  }
  return property;
}

Node* CCVxUILayer::createDefaultControl(const ControlProperty& property) {
  const XSceneRef* reference = property.track->GetDataAsScene();
  const XScript* script = property.track->GetDataAsScript();
  // The kind and the track's data must agree: a "<text>" on a scene track gives null, and no
  // control is registered for it.
  if (reference && property.isType("btn")) return createButton(property, *reference);
  if (reference && property.isType("scene")) return createScene(property, *reference);
  if (script && property.isType("text")) return createText(property, *script);
  return property.isType("layer") ? createEmptyLayer(property.rect) : nullptr;
}

CCVxMenuItemSprite* CCVxUILayer::createButton(const ControlProperty& property, const XSceneRef& reference) {
  const std::string scene = layout_->getSceneName(reference.scene);
  // A scene without a name can only be taken by its number, as a plain sprite.
  auto* item = scene.empty()
                   ? CCVxMenuItemSprite::itemWithSprite(CCVxSprite::spriteSceneWithFile(file_, reference.scene))
                   : CCVxMenuItemSprite::itemWithSceneOfFile(file_, scene);
  if (!item) return nullptr;
  if (property.scale != Vec2{1, 1}) item->setNativeScale(property.scale);
  item->setPosition(property.center());
  // Only a top-level button runs its track's action; a child stays where its property puts it.
  if (!property.parent) pendingReplays_.emplace_back(item, property.track);
  return item;
}

CCVxSprite* CCVxUILayer::createScene(const ControlProperty& property, const XSceneRef& reference) {
  CCVxSprite* scene = CCVxSprite::spriteSceneWithFile(file_, reference.scene);
  if (!scene) return nullptr;
  scene->setNativeScale(property.scale);
  scene->makeContentToCenter(0);
  scene->setPosition(property.center());
  if (property.parent) {
    scene->playAnimation();
  } else {
    pendingReplays_.emplace_back(scene, property.track);
  }
  return scene;
}

CCVxFont* CCVxUILayer::createText(const ControlProperty& property, const XScript& script) const {
  CCVxFont* text = CCVxFont::fontWithFile(getFontName(), getFontSize(), getFontQuality());
  if (!text) return nullptr;
  text->setLayoutContent(property.rect.size, CCVxFont::TextAlignment::Left, CCVxFont::VertAlignment::Center, 1);
  text->setText(script.text);
  // Comes after the layer's own font has been chosen, so that the script's style has the last
  // word.
  text->applyStyle(script.style);
  return placeText(text, property);
}

CCVxFont* CCVxUILayer::placeText(CCVxFont* text, const ControlProperty& property) {
  // The anchor and the position belong together: property.center() is where the middle of the text
  // box must go.
  text->setAnchorPoint(kAnchorCenter);
  text->setPosition(property.center());
  return text;
}

// Waits until all controls exist, so that child controls are placed against their parent's resting pose.
void CCVxUILayer::startTrackReplays() {
  // The list is emptied as it is taken, so no node pointer stays behind once building is over.
  for (const auto& [node, track] : std::exchange(pendingReplays_, {})) {
    Action* replay = node->runAction(layout_->getTrackAction(track, true));
    // The first pose is taken at once: a frame later it would undo whatever the owner does to the new control.
    replay->step(0);
    // An action that is done after its first pose has nothing left to play, so it is not kept
    // running.
    if (replay->isDone()) node->stopAction(replay);
  }
}

bool CCVxUILayer::registerControl(Node* node, std::string_view name) {
  if (!node || !root_) return false;
  // A repeated name only causes a warning. Both controls are kept, and lookups by name find the
  // later one. Names that differ just in case do not warn.
  if (const Node* earlier = getControl(name); earlier && earlier->getName() == name) {
    logWarning("Warning! the command '{}' is already exist on file: {}", name, file_);
  }
  node->setName(name);
  // The text is recorded now, before an owner can change it, so formatControlText can use it as a
  // format again and again. The entry also holds a reference to the node.
  controls_.push_back({std::string(name), node, node->displayedText()});
  return true;
}

bool CCVxUILayer::addControl(Node* node, std::string_view name, Node* parent) {
  // The item itself is registered, not the menu wrapped around it below. Lookups therefore return
  // the button, and getCommand recognises it as the sender of a press.
  if (!registerControl(node, name)) return false;
  if (auto* item = dynamic_cast<MenuItem*>(node)) {
    item->setCallback(Handler<Node*>(this, &CCVxUILayer::defaultMenuCallback));
    CCVxMenu* menu = CCVxMenu::menuWithItem(item);
    menu->setContentSize(root_->getContentSize());
    menu->setTouchPriority(s_defaultTouchPriorityOfMenu);
    node = menu;
  }
  (parent ? parent : root_.get())->addChild(node);
  return true;
}

}  // namespace quenza
