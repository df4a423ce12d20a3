/*
 * Measures how long the renderer takes for two kinds of frame on an offscreen surface: many
 * textured quads, and many outlined texts. Both benchmarks hand a drawing function to one shared
 * loop, which wraps it in the renderer's begin and end of a frame and waits for GL to finish. The
 * draw calls are read once, after the last frame.
 */
#include <GLES/gl.h>
#include <benchmark/benchmark.h>

#include "render/offscreen_context.h"
#include "render/renderer.h"
#include "render/texture.h"
#include "render/vx_font.h"

namespace quenza {
namespace {

constexpr Size kScreen{800, 480};

void measureFrames(benchmark::State& state, const std::function<void()>& draw) {
  const OffscreenContext context(static_cast<int>(kScreen.width), static_cast<int>(kScreen.height));
  Renderer& renderer = Renderer::shared();
  for (auto _ : state) {
    renderer.beginFrame({{{}, kScreen}, kScreen});
    draw();
    renderer.endFrame();
    glFinish();
  }
  state.counters["draw calls"] = renderer.drawCalls();
}

void BackdropAnd400Quads(benchmark::State& state) {
  const Texture texture(Image(256, 256, {200, 100, 50, 200}));
  measureFrames(state, [&] {
    Renderer::shared().drawTexture(texture, {{}, kScreen});
    // Twenty columns and twenty rows of overlapping quads. The last one starts at 722, 418 and
    // ends at 770, 466, so all lie within the screen.
    for (int i = 0; i < 400; ++i) Renderer::shared().drawTexture(texture, {i % 20 * 38, i / 20 * 22, 48, 48});
  });
}
BENCHMARK(BackdropAnd400Quads)->Unit(benchmark::kMillisecond)->UseRealTime();

void HundredOutlinedLabels(benchmark::State& state) {
  const auto font = VxFont::Font("font/msyh.ttf", 32);
  const VxTextStyle style{.size = 16, .outline = {{{0, 0, 0}, 0.1f}}};
  measureFrames(state, [&] {
    for (int i = 0; i < 100; ++i) font->RenderText({i % 5 * 160, i / 5 * 24}, "Toll 1,250万", style);
  });
}
BENCHMARK(HundredOutlinedLabels)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace quenza
