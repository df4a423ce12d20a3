// The client's bounded random draw.
#pragma once

namespace quenza {

// An integer between the two bounds, in either order, both included. A range that ends at -1 gives 0.
int GetRandomValue(int a, int b);

}  // namespace quenza
