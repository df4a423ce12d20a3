// A fixture for tests of nodes: a running scene, a stepped clock and a fresh writable folder, without Java or a server.
// The GL context is made by the first call that draws.
#pragma once

#include <gtest/gtest.h>

#include <memory>

#include "engine/director.h"
#include "render/image.h"
#include "tests/support/temp_folder.h"

namespace quenza {

class OffscreenContext;

class Stage : public testing::Test {
 protected:
  static constexpr int kFrameMs = 20;

  // Files are looked for in the writable folder, the baked test assets and the game's assets.
  Stage();
  ~Stage() override;

  Scene* scene() const { return scene_; }
  template <class T>
  T* add(T* node) {
    scene_->addChild(node);
    return node;
  }

  // Frames are not drawn. Each ends with the release of whatever nothing retains.
  void step(int frames = 1);
  void sleep(int milliseconds) { step((milliseconds + kFrameMs - 1) / kFrameMs); }

  // In world co-ordinates. `drag` moves a little every frame.
  void touch(TouchPhase phase, Vec2 point, int finger = 0);
  void tap(Vec2 point);
  void tap(const Node* node) { tap(node->worldBoundingBox().center()); }
  void drag(Vec2 from, Vec2 to, int milliseconds = 200);
  void back() { Director::shared().dispatchBackKey(); }

  // Draws the scene. `shot` saves it as shots/<name>.png in the build folder.
  Image render();
  VxColorB pixelAt(Vec2 point);
  void shot(const std::string& name);
  // For tests that draw by other means, and for a lost context when there is one already.
  void makeContext();

  TempFolder home;

 private:
  RefPtr<Scene> scene_;
  std::unique_ptr<OffscreenContext> context_;
};

}  // namespace quenza
