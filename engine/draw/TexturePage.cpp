/*
 * Keeps the pixels of equally sized textures as layers of one OpenGL array texture. Writes of
 * whole pictures only wait in a list; `OnCard` enlarges the array if layers were taken beyond its
 * capacity and then uploads the list, so the other methods that need the array go through it
 * first. Colours get their opacity multiplied in on the way to the card and divided out on the way
 * back, while data pass unchanged. A layer has to be taken before anything asks for the array,
 * since without one none is made.
 */
#include "engine/draw/TexturePage.h"

#include "engine/draw/Device.h"

namespace engine {

namespace {

// With opacity multiplied in, transparent pixels don't bleed their colour into their neighbours.
ByteColor Multiplied(ByteColor color) {
  // Adding 127 rounds to the nearest: 200 at opacity 128 becomes 25727 / 255 = 100.
  auto multiply = [&](uint8_t value) { return uint8_t((value * color.w + 127) / 255); };
  return {multiply(color.x), multiply(color.y), multiply(color.z), color.w};
}

// Undoes `Multiplied` as far as rounding allows: 100 at opacity 128 comes back as 25564 / 128 =
// 199, not 200. The colour of a wholly transparent pixel is lost.
ByteColor Divided(ByteColor color) {
  if (color.w == 0) return {0, 0, 0, 0};
  auto divide = [&](uint8_t value) { return uint8_t(std::min(255, (value * 255 + color.w / 2) / color.w)); };
  return {divide(color.x), divide(color.y), divide(color.z), color.w};
}

// The picture at half its size: each pixel is the mean of four.
Picture Halved(const Picture& picture) {
  Picture half(glm::max(picture.Size / 2, IntVec2(1)));
  IntVec2 last = picture.Size - 1;
  for (int y = 0; y < half.Size.y; ++y) {
    for (int x = 0; x < half.Size.x; ++x) {
      // A side that is only one pixel long has no second one, so the same pixel counts twice.
      int right = std::min(2 * x + 1, last.x), upper = std::min(2 * y + 1, last.y);
      glm::uvec4 sum = glm::uvec4(picture.At(2 * x, 2 * y)) + glm::uvec4(picture.At(right, 2 * y)) +
                       glm::uvec4(picture.At(2 * x, upper)) + glm::uvec4(picture.At(right, upper));
      // Adding 2 before dividing by 4 rounds to the nearest instead of down.
      half.At(x, y) = ByteColor((sum + 2u) / 4u);
    }
  }
  return half;
}

// Has to agree with the sizes that `Halved` yields: 8 x 2 at level 2 is 2 x 1, as no side falls
// below 1.
IntVec2 SizeOfLevel(IntVec2 size, int level) { return glm::max(IntVec2(size.x >> level, size.y >> level), IntVec2(1)); }

void ReadFrom(GLuint texture, int level, int layer) {
  glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, level, layer);
}

}  // namespace

TexturePage::TexturePage(IntVec2 size, const TextureOptions& options) : _size(size), _options(options) {
  // As many levels as it takes to halve the longer side down to 1: for 256 that is 9.
  if (options.Mipmaps) _levels = int(std::bit_width(unsigned(std::max(size.x, size.y))));
}

bool TexturePage::HasRoom() const { return !_free.empty() || _count < Device::Current()->MostLayers(); }

// Ask `HasRoom` first, as nothing here checks the limit. A layer that was given back still holds
// its former pixels.
int TexturePage::TakeLayer() {
  if (_free.empty()) return _count++;
  int layer = _free.back();
  _free.pop_back();
  return layer;
}

const CardTexture& TexturePage::OnCard() const {
  // A few more are soon to come, and to move all to a larger page takes longer than a frame.
  if (_count > _capacity) Grow(std::min(_count * 4 / 3, Device::Current()->MostLayers()));
  // The list is uploaded in the order of writing, so the last picture for a layer wins.
  for (auto& [layer, picture] : std::exchange(_written, {})) Upload(layer, std::move(picture));
  return *_texture;
}

// Storage from `glTexStorage3D` has a fixed size, so growing means a new array and a copy of the
// old one, level by level.
void TexturePage::Grow(int layers) const {
  auto old = std::exchange(_texture, std::make_unique<CardTexture>());
  glBindTexture(GL_TEXTURE_2D_ARRAY, *_texture);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, _levels, GL_RGBA8, _size.x, _size.y, layers);
  GLint large = _options.Smooth ? GL_LINEAR : GL_NEAREST;
  // Reading two sizes of a picture costs a software renderer twice as much as one.
  GLint blended = Device::Current()->IsSoftware() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
  // The smaller levels are used only if there are mipmaps; a filter that asked for them otherwise
  // would have none to read.
  GLint small = !_options.Mipmaps ? large : _options.Smooth ? blended : GL_NEAREST_MIPMAP_NEAREST;
  GLint wrap = _options.Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, large);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, small);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, wrap);

  if (old) {
    // What is drawn into stays as it is: a picture may be half done.
    CardFramebuffer from;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    for (int layer = 0; layer < _capacity; ++layer) {
      for (int level = 0; level < _levels; ++level) {
        ReadFrom(*old, level, layer);
        IntVec2 size = SizeOfLevel(_size, level);
        // Copies from the read framebuffer, where the old layer is attached, into the new array,
        // which is still bound.
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layer, 0, 0, size.x, size.y);
      }
    }
  }
  // Set only now, because the copy above needs the old number of layers.
  _capacity = layers;
}

void TexturePage::Write(int layer, Picture picture) { _written.emplace_back(layer, std::move(picture)); }

// Takes the picture by value, because it is multiplied and halved in place.
void TexturePage::Upload(int layer, Picture picture) const {
  if (!_options.IsData) std::ranges::transform(picture.Pixels, picture.Pixels.begin(), Multiplied);
  glBindTexture(GL_TEXTURE_2D_ARRAY, *_texture);
  for (int i = 0; i < _levels; ++i) {
    // Halving comes after multiplying, so that transparent pixels add no colour to the mean.
    if (i > 0) picture = Halved(picture);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, 0, 0, layer, picture.Size.x, picture.Size.y, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.Pixels.data());
  }
}

void TexturePage::Clear(int layer) {
  // Memory that is asked for in this way is mostly not even touched.
  std::unique_ptr<void, decltype(&std::free)> zeros(std::calloc(size_t(_size.x) * _size.y, sizeof(ByteColor)),
                                                    std::free);
  if (!zeros) throw std::bad_alloc();
  // `OnCard` uploads what was waiting first; an older picture for this layer would otherwise
  // overwrite the zeros later.
  glBindTexture(GL_TEXTURE_2D_ARRAY, OnCard());
  for (int i = 0; i < _levels; ++i) {
    IntVec2 size = SizeOfLevel(_size, i);
    // The zeros are enough for the largest level, and so for each smaller one.
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, 0, 0, layer, size.x, size.y, 1, GL_RGBA, GL_UNSIGNED_BYTE, zeros.get());
  }
}

void TexturePage::WritePart(int layer, IntVec2 corner, const Picture& part) {
  // The smaller levels depend on the new pixels too, so the whole layer is read, changed and
  // queued to be uploaded with all its levels.
  if (_levels > 1) {
    Picture all = Read(layer);
    all.Paste(corner, part);
    return Write(layer, std::move(all));
  }
  Picture pixels = part;
  if (!_options.IsData) std::ranges::transform(pixels.Pixels, pixels.Pixels.begin(), Multiplied);
  // Older writes to the layer go up first here, so that this part lands on top of them.
  glBindTexture(GL_TEXTURE_2D_ARRAY, OnCard());
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, corner.x, corner.y, layer, part.Size.x, part.Size.y, 1, GL_RGBA,
                  GL_UNSIGNED_BYTE, pixels.Pixels.data());
}

void TexturePage::UpdateMipmaps() {
  glBindTexture(GL_TEXTURE_2D_ARRAY, OnCard());
  // Works on the whole array: the smaller levels of all its layers are made anew from level 0.
  glGenerateMipmap(GL_TEXTURE_2D_ARRAY);
}

Picture TexturePage::Read(int layer) const {
  // Brings waiting writes to the card, so that they are read as well.
  auto& texture = OnCard();
  CardFramebuffer from;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  ReadFrom(texture, 0, layer);
  Picture picture(_size);
  glReadPixels(0, 0, _size.x, _size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels.data());
  if (!_options.IsData) std::ranges::transform(picture.Pixels, picture.Pixels.begin(), Divided);
  return picture;
}

}  // namespace engine
