#include "engine/draw/Picture.h"

#include <png.h>
#include <turbojpeg.h>
#include <webp/decode.h>

#include "engine/files/File.h"

namespace engine {

namespace {

using File = std::span<const uint8_t>;

// A file can claim any size, so it is checked before memory is taken for it.
Picture MakeFor(int64_t width, int64_t height) {
  if (width < 1 || height < 1 || width > Picture::LongestSide || height > Picture::LongestSide) {
    throw PictureError(fmt::format("A picture of {} x {} pixels can't be used", width, height));
  }
  return Picture(IntVec2(width, height));
}

bool StartsWith(File file, std::string_view start) {
  return file.size() >= start.size() && std::memcmp(file.data(), start.data(), start.size()) == 0;
}

// A chunk can claim gigabytes, for which the library takes memory before it finds that they are missing.
void CheckChunks(File png) {
  constexpr size_t signature = 8, frame = 12;
  for (size_t at = signature; at < png.size();) {
    uint32_t length = 0;
    for (size_t i = 0; i < 4 && at + i < png.size(); ++i) length = length << 8 | png[at + i];
    if (png.size() - at < frame + length) throw PictureError("The PNG picture ends too early");
    if (std::memcmp(&png[at + 4], "IEND", 4) == 0) return;
    at += frame + length;
  }
}

Picture DecodePng(File file) {
  CheckChunks(file);
  png_image image{.version = PNG_IMAGE_VERSION};
  struct Freeing {
    png_image& Image;
    ~Freeing() { png_image_free(&Image); }
  } freeing{image};

  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) throw PictureError(image.message);
  image.format = PNG_FORMAT_RGBA;
  Picture picture = MakeFor(image.width, image.height);
  // A negative step between rows puts the first one, which is the highest, at the end.
  int step = -picture.Size.x * int(sizeof(ByteColor));
  if (!png_image_finish_read(&image, nullptr, picture.Pixels.data(), step, nullptr)) throw PictureError(image.message);
  return picture;
}

// A tiny progressive file can ask for hundreds of passes over a huge picture, all of which is held twice meanwhile.
// Cameras and editors write a dozen passes at most.
void CheckEffort(File jpeg, int64_t pixels) {
  constexpr int64_t mostPixels = 4096 * 4096, mostPasses = 50;
  int passes = 0;
  for (size_t i = 1; i < jpeg.size(); ++i) passes += jpeg[i - 1] == 0xFF && jpeg[i] == 0xDA;
  if (pixels > mostPixels || passes > mostPasses) {
    throw PictureError(fmt::format("A JPEG of {} pixels in {} passes takes too long to decode", pixels, passes));
  }
}

Picture DecodeJpeg(File file) {
  std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), tjDestroy);
  auto fail = [&] { throw PictureError(tjGetErrorStr2(decoder.get())); };
  int width = 0, height = 0, sampling = 0, colors = 0;
  if (tjDecompressHeader3(decoder.get(), file.data(), file.size(), &width, &height, &sampling, &colors) != 0) fail();
  CheckEffort(file, int64_t(width) * height);
  Picture picture = MakeFor(width, height);
  // To the library, a file that ends half-way is only worth a warning.
  int options = TJFLAG_BOTTOMUP | TJFLAG_STOPONWARNING;
  auto* pixels = &picture.Pixels.data()->x;
  if (tjDecompress2(decoder.get(), file.data(), file.size(), pixels, width, 0, height, TJPF_RGBA, options) != 0) fail();
  return picture;
}

Picture DecodeWebp(File file) {
  int width = 0, height = 0;
  if (!WebPGetInfo(file.data(), file.size(), &width, &height)) throw PictureError("The WebP picture is broken");
  Picture picture = MakeFor(width, height);
  size_t row = size_t(width) * sizeof(ByteColor);
  auto* pixels = reinterpret_cast<uint8_t*>(picture.Pixels.data());
  if (!WebPDecodeRGBAInto(file.data(), file.size(), pixels, row * height, int(row))) {
    throw PictureError("The WebP picture is broken");
  }
  std::vector<uint8_t> spare(row);
  for (int y = 0; y < height / 2; ++y) {
    uint8_t *upper = pixels + row * y, *lower = pixels + row * (height - 1 - y);
    std::memcpy(spare.data(), upper, row);
    std::memcpy(upper, lower, row);
    std::memcpy(lower, spare.data(), row);
  }
  return picture;
}

}  // namespace

Picture::Picture(IntVec2 size, ByteColor fill) : Size(size), Pixels(size_t(size.x) * size.y, fill) {}

Picture Picture::Decode(std::span<const uint8_t> file) {
  if (StartsWith(file, "\x89PNG")) return DecodePng(file);
  if (StartsWith(file, "\xff\xd8")) return DecodeJpeg(file);
  if (StartsWith(file, "RIFF")) return DecodeWebp(file);
  throw PictureError("This is no PNG, JPEG or WebP picture");
}

Picture Picture::Load(const std::filesystem::path& file) {
  std::string bytes = ReadFile(file);
  try {
    return Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
  } catch (const PictureError& error) {
    throw PictureError(fmt::format("{}: {}", file.string(), error.what()));
  }
}

std::vector<uint8_t> Picture::ToPng() const {
  png_image image{.version = PNG_IMAGE_VERSION};
  image.width = Size.x;
  image.height = Size.y;
  image.format = PNG_FORMAT_RGBA;
  // It is written in a quarter of the time and read in half of it, for files that are a fifth larger.
  image.flags = PNG_IMAGE_FLAG_FAST;
  int step = -Size.x * int(sizeof(ByteColor));
  png_alloc_size_t length = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::vector<uint8_t> file(length);
  if (!png_image_write_to_memory(&image, file.data(), &length, 0, Pixels.data(), step, nullptr)) {
    throw PictureError(image.message);
  }
  file.resize(length);
  return file;
}

void Picture::SavePng(const std::filesystem::path& file) const {
  auto png = ToPng();
  std::ofstream stream(file, std::ios::binary);
  stream.write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
  if (!stream.flush()) throw PictureError(fmt::format("The picture '{}' can't be written", file.string()));
}

void Picture::Paste(IntVec2 corner, const Picture& part) {
  IntVec2 first = glm::max(corner, IntVec2(0)), end = glm::min(corner + part.Size, Size);
  for (int y = first.y; y < end.y && first.x < end.x; ++y) {
    std::copy_n(&part.At(first.x - corner.x, y - corner.y), end.x - first.x, &At(first.x, y));
  }
}

Rect Picture::VisibleArea() const {
  IntVec2 low = Size, high{0, 0};
  for (int y = 0; y < Size.y; ++y) {
    // From both ends inwards, so that what is visible costs nothing.
    const ByteColor* row = Pixels.data() + size_t(y) * Size.x;
    int left = 0, right = Size.x;
    while (left < right && row[left].w == 0) ++left;
    while (left < right && row[right - 1].w == 0) --right;
    if (left == right) continue;
    low = glm::min(low, IntVec2(left, y));
    high = glm::max(high, IntVec2(right, y + 1));
  }
  return high.x > 0 ? Rect{Vec2(low), Vec2(high - low)} : Rect{};
}

}  // namespace engine
