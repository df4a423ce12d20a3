// The kind of GL context that the render library draws in.
#pragma once

namespace quenza {

// Call it between starting SDL's video and making the window.
void requestOpenGlEs1();

}  // namespace quenza
