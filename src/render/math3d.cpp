/*
 * Builds model matrices with glm, including one that projects onto a plane.
 */
#include "render/math3d.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/matrix.hpp>

namespace quenza {

Mat4 makeTranslation(Vec3 offset) { return glm::translate(kIdentity4, offset); }

Mat4 makeScale(Vec3 scale) { return glm::scale(kIdentity4, scale); }

Mat4 makeRotation(Vec3 angles) {
  return glm::rotate(kIdentity4, angles.y, {0, 1, 0}) * glm::rotate(kIdentity4, angles.x, {1, 0, 0}) *
         glm::rotate(kIdentity4, angles.z, {0, 0, 1});
}

Mat4 vxGenPlaneShadowMatrix(Vec3 point, Vec3 normal, Vec3 light) {
  const glm::vec4 plane{normal, -glm::dot(normal, point)};
  const glm::vec4 lamp{light, 1};
  // The projection relies on the division by w. For the ground y = 0 and a lamp at (0, 2, 0), the
  // point (1, 1, 0) lands on (2, 0, 0).
  return Mat4{glm::dot(plane, lamp)} - glm::outerProduct(lamp, plane);
}

}  // namespace quenza
