/*
 * Sets the blending, depth and stencil state that drawing code shares. These settings stay until
 * changed, so each function sets both sides of what it governs, and MaterialMask::Write must
 * follow Use, which sets the number to write and closes the stencil.
 */
#include "engine/draw/DrawSettings.h"

#include "engine/draw/CardObject.h"

namespace engine {

void UseBlending(Blending blending) {
  glDepthMask(blending == Blending::Opaque);
  if (blending == Blending::Opaque) {
    glDisable(GL_BLEND);
    glDisable(GL_POLYGON_OFFSET_FILL);
    return;
  }
  glEnable(GL_BLEND);
  // The source counts in full, so colours must already be multiplied by their alpha.
  glBlendFunc(GL_ONE, blending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
  // What lies on the ground, or stands on it, is drawn a little nearer, so that it doesn't sink in.
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(-2, -8);
}

void SkipEmptyHalves() {
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_ALWAYS, 0, MaterialBits);
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
  glStencilMask(MaterialBits);
}

MaterialMask::MaterialMask(const Material& material) {
  static const PropertyId Stencil = "_Stencil", StencilOp = "_StencilOp", StencilComp = "_StencilComp";
  // Moves the number into the upper half and drops what doesn't fit: 3 becomes 0x30, and 17
  // becomes 0x10, just like 1.
  Number = int(material.GetFloat(Stencil)) << 4 & MaterialBits;
  Comparison = int(material.GetFloat(StencilComp));
  Writes = material.GetFloat(StencilOp) == 2;
}

void MaterialMask::Use() const {
  // OpenGL numbers its comparisons in a row from GL_NEVER, so 3 gives GL_EQUAL. Values must lie
  // from 1 to 8.
  glStencilFunc(GL_NEVER + Comparison - 1, Number, MaterialBits);
  glStencilMask(0);
}

void MaterialMask::Write() const {
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  glStencilMask(MaterialBits);
}

}  // namespace engine
