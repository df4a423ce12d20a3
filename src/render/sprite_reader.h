// Turns the text of a ".vxspr" file (docs/vxspr.md) into its animations.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "render/spr_ani.h"

namespace quenza {

// Gives the texture of an atlas page by its file name, or null.
using PageLoader = std::function<std::shared_ptr<Texture>(const std::string& name)>;

// Empty when the text is malformed or a page is missing.
std::optional<VxXSprAni> readSpriteFile(std::string_view json, const PageLoader& loadPage);

}  // namespace quenza
