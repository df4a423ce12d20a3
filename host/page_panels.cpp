/*
 * Answers three native calls from Java by adding nodes to the current scene. Panels with a view id
 * are remembered in one map, so that a later call can replace or remove them; the full-screen
 * popup is kept nowhere and closes by its own command. registerPagePanels has to run before Java
 * makes the first of these calls.
 */
#include "host/page_panels.h"

#include <jni.h>

#include <array>
#include <map>
#include <stdexcept>

#include "engine/director.h"
#include "engine/jni_helper.h"
#include "shell/overlay_tags.h"
#include "shell/scene_manager.h"
#include "ui/popup.h"
#include "widgets/touch_priority.h"

namespace quenza::host {
namespace {

constexpr auto kLayoutFile = "spr/web_page.vxspr";
constexpr auto kAddressText = "<text>address";
constexpr VxColorB kPageColor{234, 243, 255, 255};
constexpr float kWidePageWidth = 600;
// Over the whole screen, but for questions and "connection lost".
constexpr int kDepth = static_cast<int>(OverlayDepth::GotoShop) - 1;
constexpr int kFullScreenTouchPriority = touch_priority::kDisconnectPopup + 1;

// The scene owns the panels. The weak references here do not keep a panel alive once its scene is
// gone.
std::map<int, WeakRef<Node>>& panels() {
  static std::map<int, WeakRef<Node>> byViewId;
  return byViewId;
}

void show(Node* panel) {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->addChild(panel, kDepth);
}

// Looking up an unknown id adds an empty entry, which erase takes away again, so removing twice or
// before any show does nothing.
void removePanel(JNIEnv*, jclass, jint viewId) {
  if (Node* panel = panels()[viewId]) panel->removeFromParent();
  panels().erase(viewId);
}

void showPanel(JNIEnv* env, jclass, jint viewId, jint x, jint y, jint width, jint height, jstring url) {
  removePanel(env, nullptr, viewId);
  // Java counts y downwards from the top and the scene upwards, so the rectangle's bottom edge, y
  // + height, gives the lower left corner.
  const Vec2 lowerLeft = Director::shared().convertToGL(Vec2(x, y + height));
  const Vec2 extent = Director::shared().convertToGL(Vec2(x + width, y)) - lowerLeft;
  auto* card = CCVxUILayer::simpleUI(kLayoutFile, extent.x >= kWidePageWidth ? "widePage" : "page");
  if (!card) return;
  card->setText(kAddressText, jni::toString(env, url));
  card->setPosition({extent.x / 2, extent.y / 2});

  ColorLayer* panel = ColorLayer::node(kPageColor, {extent.x, extent.y});
  panel->setPosition(lowerLeft);
  panel->addChild(card);
  panels()[viewId] = panel;
  show(panel);
}

void showFullScreenPanel(JNIEnv* env, jclass, jstring url) {
  auto* popup = CCVxPopup::simplePopup(kLayoutFile, "fullScreen");
  if (!popup) return;
  popup->m_bClaimOutsideTouch = true;
  popup->setText(kAddressText, jni::toString(env, url));
  popup->setCommandTarget(popup, &CCVxPopup::close);
  show(popup);
  popup->changeTouchPriority(kFullScreenTouchPriority);
}

// The signature must spell out the function's parameters after the environment and the class,
// since the cast drops their types.
template <class Function>
JNINativeMethod native(const char* name, const char* signature, Function* function) {
  return {const_cast<char*>(name), const_cast<char*>(signature), reinterpret_cast<void*>(function)};
}

}  // namespace

void registerPagePanels(JNIEnv* env) {
  const std::array methods{native("showPanel", "(IIIIILjava/lang/String;)V", showPanel),
                           native("showFullScreenPanel", "(Ljava/lang/String;)V", showFullScreenPanel),
                           native("removePanel", "(I)V", removePanel)};
  const jclass views = env->FindClass("kr/co/k3vane/engine/WebViews");
  if (!views || env->RegisterNatives(views, methods.data(), methods.size()) != JNI_OK) {
    throw std::runtime_error("quenza.jar does not match the program");
  }
}

}  // namespace quenza::host
