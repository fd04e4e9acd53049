#pragma once

#include "engine/base/Ref.h"
#include "engine/draw/Picture.h"

namespace engine {

class TexturePage;

// How the pixels of a texture are meant.
struct TextureOptions {
  // Smaller copies keep it calm when it is drawn small.
  bool Mipmaps = true;
  // Blends neighbouring pixels when it is drawn large.
  bool Smooth = true;
  // Goes on from the other side beyond its edges instead of repeating the last pixel.
  bool Repeat = false;
  // Four numbers a pixel instead of a colour with its opacity: they are handed to the shader as they stand.
  bool IsData = false;

  bool operator==(const TextureOptions&) const = default;
};

// A picture that can be drawn. Those of the same size and options share their memory on the graphics card, so that
// things which differ only in their texture are drawn in one go.
//
// The pixels move to the graphics card when the texture is first drawn; without one they stay where they are.
class Texture : public Object {
 public:
  explicit Texture(Picture picture, TextureOptions options = {}, std::string name = "");
  ~Texture() override;

  const std::string& Name() const { return _name; }
  IntVec2 Size() const { return _size; }
  int Width() const { return _size.x; }
  int Height() const { return _size.y; }

  // Replaces all pixels, and the size with them.
  void SetPicture(Picture picture);
  // Replaces the pixels from `corner` to the right and upwards. Quick for a texture without mipmaps.
  void Update(IntVec2 corner, const Picture& part);
  Picture Read() const;

  // Where it lies on the graphics card: one layer of a page. For what draws, while there is a graphics card.
  struct Place {
    TexturePage* Page;
    int Layer;
  };
  Place GetPlace() const;

 protected:
  Texture(IntVec2 size, TextureOptions options, std::string name);

  const TextureOptions& Options() const { return _options; }
  // Usually one that it shares with others.
  virtual Ref<TexturePage> FindPage() const;
  // Its place holds anything at all: for one that is about to be drawn over.
  void TakePlace() const;

 private:
  bool IsOnCard() const;
  void LeavePage();

  std::string _name;
  IntVec2 _size;
  TextureOptions _options;
  mutable std::optional<Picture> _waiting;  // pixels that the graphics card hasn't got yet
  mutable Ref<TexturePage> _page;
  mutable int _layer = 0;
};

}  // namespace engine
