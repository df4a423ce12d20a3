// Space geometry for models. Matrices act on column vectors: in `a * b`, `b` applies first.
#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>

namespace quenza {

using Vec3 = glm::vec3;
using Mat4 = glm::mat4;

inline constexpr Mat4 kIdentity4{1.0f};

Mat4 makeTranslation(Vec3 offset);
Mat4 makeScale(Vec3 scale);
// Turns about z, then x, then y, by the given radians.
Mat4 makeRotation(Vec3 angles);
// Flattens a model onto the plane through `point` with `normal`, as a lamp at `light` would cast it.
Mat4 vxGenPlaneShadowMatrix(Vec3 point, Vec3 normal, Vec3 light);

}  // namespace quenza
