#pragma once

#include <GLES3/gl3.h>

namespace engine {

// Holds as long as the graphics context does.
std::weak_ptr<void> GraphicsLife();

// Something on the graphics card. It is given back with this, unless the graphics context has ended before: that takes
// everything along.
template <auto Make, auto Delete>
class CardObject {
 public:
  CardObject() : _life(GraphicsLife()) { Make(1, &_name); }
  ~CardObject() {
    if (IsThere()) Delete(1, &_name);
  }
  CardObject(const CardObject&) = delete;
  CardObject& operator=(const CardObject&) = delete;

  bool IsThere() const { return !_life.expired(); }
  operator GLuint() const { return _name; }

 private:
  std::weak_ptr<void> _life;
  GLuint _name = 0;
};

using CardTexture = CardObject<glGenTextures, glDeleteTextures>;
using CardBuffer = CardObject<glGenBuffers, glDeleteBuffers>;
using CardVertexArray = CardObject<glGenVertexArrays, glDeleteVertexArrays>;
using CardFramebuffer = CardObject<glGenFramebuffers, glDeleteFramebuffers>;
using CardRenderbuffer = CardObject<glGenRenderbuffers, glDeleteRenderbuffers>;

// Corners and the triangles between them. A new one is in use, ready for `DescribeInput`.
struct CardMesh {
  CardVertexArray Layout;
  CardBuffer Vertices, Indices;

  CardMesh() {
    Use();
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, Indices);
  }

  // Both of its buffers can be filled then.
  void Use() const {
    glBindVertexArray(Layout);
    glBindBuffer(GL_ARRAY_BUFFER, Vertices);
  }
};

// Tells the vertex array in use where an input of the vertex stage is in a corner. Bytes arrive as parts of one.
template <class Corner>
void DescribeInput(int location, int count, GLenum type, size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, type != GL_FLOAT, sizeof(Corner), reinterpret_cast<const void*>(offset));
}

void FillBuffer(GLenum target, const auto& items, GLenum usage) {
  glBufferData(target, GLsizeiptr(items.size() * sizeof(items[0])), items.data(), usage);
}

}  // namespace engine
