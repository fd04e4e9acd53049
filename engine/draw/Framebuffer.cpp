/*
 * Wraps a framebuffer whose colour goes either to the first layer of a texture page or to a
 * renderbuffer with several samples, each with depth and stencil beside it. Drawing starts with
 * Use or Clear. Copying binds other targets, so Use must come again before more is drawn here.
 */
#include "engine/draw/Framebuffer.h"

#include "engine/draw/TexturePage.h"

namespace engine {

namespace {

void Copy(GLuint from, IntVec2 fromSize, GLuint to, IntVec2 toSize, int lift = 0) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  // Equal sizes are copied pixel by pixel, others are smoothed. OpenGL ES resolves several samples
  // only into a rectangle of the same place and size.
  GLenum filter = fromSize == toSize ? GL_NEAREST : GL_LINEAR;
  glBlitFramebuffer(0, 0, fromSize.x, fromSize.y, 0, lift, toSize.x, lift + toSize.y, GL_COLOR_BUFFER_BIT, filter);
}

}  // namespace

Framebuffer::Framebuffer(IntVec2 size, const TexturePage& page) : _size(size) {
  glBindFramebuffer(GL_FRAMEBUFFER, _buffer);
  glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, page.OnCard(), 0, 0);
  AddDepth();
}

Framebuffer::Framebuffer(IntVec2 size, int samples) : _size(size), _samples(samples) {
  glBindFramebuffer(GL_FRAMEBUFFER, _buffer);
  glBindRenderbuffer(GL_RENDERBUFFER, _color);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, size.x, size.y);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _color);
  AddDepth();
}

// Needs the framebuffer to be bound, as both constructors leave it. The samples must match those
// of the colour, or the framebuffer is incomplete.
void Framebuffer::AddDepth() {
  glBindRenderbuffer(GL_RENDERBUFFER, _depth);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, _samples, GL_DEPTH24_STENCIL8, _size.x, _size.y);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, _depth);
}

void Framebuffer::Use() const {
  glBindFramebuffer(GL_FRAMEBUFFER, _buffer);
  glViewport(0, 0, _size.x, _size.y);
}

void Framebuffer::Clear(Color color) const {
  Use();
  // Clearing obeys the write masks, and drawing may have left them closed, as translucent blending
  // does with depth.
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glDepthMask(GL_TRUE);
  glStencilMask(0xff);
  glClearColor(color.R, color.G, color.B, color.A);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Framebuffer::ClearMasks() const {
  Use();
  glStencilMask(0xff);
  glClear(GL_STENCIL_BUFFER_BIT);
}

void Framebuffer::CopyTo(const Framebuffer& target) const { Copy(_buffer, _size, target._buffer, target._size); }

void Framebuffer::CopyToWindow(IntVec2 size, int margin) const {
  // The picture is moved up by the margin, since OpenGL counts from the bottom, and the strip
  // below it is black.
  if (margin > 0) {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  Copy(_buffer, _size, 0, size, margin);
}

}  // namespace engine
