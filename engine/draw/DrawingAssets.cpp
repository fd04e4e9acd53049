#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/assets/ReadAhead.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/Sprite.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Register.h"

// How what is drawn is loaded by key: pictures of the art package by their names, everything else from `assets/`.
namespace engine {

namespace {

constexpr float PixelsPerUnit = 100;

// Where the pictures of the art package are, by the names that assets/art.json gives them.
class ArtPictures final : public Module {
 public:
  ArtPictures() {
    if (auto names = DataFile::Find("art")) _names = std::move(names->Data);
  }

  std::optional<std::filesystem::path> Find(std::string_view name) const {
    auto code = _names.find(name);
    if (code == _names.end()) return std::nullopt;
    return _folder / (code->get<std::string>() + ".webp");
  }

 private:
  Json _names = Json::object();
  const std::filesystem::path _folder = ArtFolder();
};

[[maybe_unused]] const bool arePicturesReadAhead = ReadAhead::Register(
    {".png", ".webp", ".jpg"}, [](const std::filesystem::path& file) -> std::any { return Picture::Load(file); });

std::optional<std::filesystem::path> FindPicture(std::string_view key) {
  for (auto extension : {".png", ".webp", ".jpg"}) {
    if (auto file = The<Assets>().FindFile(fmt::format("{}{}", key, extension))) return file;
  }
  return std::nullopt;
}

Ref<Texture> LoadTexture(std::string_view key) {
  auto file = The<ArtPictures>().Find(key);
  if (!file) file = FindPicture(key);
  return file ? New<Texture>(The<ReadAhead>().Read<Picture>(*file), TextureOptions(), std::string(key)) : nullptr;
}

Ref<Sprite> LoadSprite(std::string_view key) {
  if (auto art = The<ArtPictures>().Find(key))
    return Sprite::OfThing(The<ReadAhead>().Read<Picture>(*art), PixelsPerUnit, std::string(key));
  auto texture = FindPicture(key) ? The<Assets>().Load<Texture>(key) : nullptr;
  if (!texture) return {};
  // A data file of the same name tells what of it is shown, and how that is stretched.
  Sprite::Layout layout;
  if (auto file = DataFile::Find(key)) DataFileReader(file->Path).Read(&layout, TellFields<Sprite::Layout>, file->Data);
  return New<Sprite>(texture, layout, std::string(key));
}

Ref<Shader> LoadShader(std::string_view key) {
  if (auto known = The<Shaders>().Find(key)) return known;
  auto file = The<Assets>().FindFile(fmt::format("{}.glsl", key));
  return file ? New<Shader>(std::string(key), ReadFile(*file)) : nullptr;
}

// A material as data has it: its shader, and the values of some of its properties by their names.
struct MaterialData {
  const Json& Data;
  std::string ShaderName;
  Ref<Material> Made;

  void Fields(engine::Fields& f) {
    f("Shader", ShaderName);
    if (!Made) Made = New<Material>(The<Assets>().Load<Shader>(ShaderName));
    for (auto& property : Made->GetShader()->Properties()) {
      if (Data.contains(property.Id.Name())) Read(f, property);
    }
  }

  void Read(engine::Fields& f, const Shader::Property& property) {
    auto read = [&](auto value, auto set) {
      f(property.Id.Name(), value);
      ((*Made).*set)(property.Id, value);
    };
    switch (property.Kind) {
      case PropertyKind::Float: return read(0.0f, &Material::SetFloat);
      case PropertyKind::Color: return read(Color(), &Material::SetColor);
      case PropertyKind::Vector: return read(Vec4(0), &Material::SetVector);
      case PropertyKind::Texture: return read(Ref<Texture>(), &Material::SetTexture);
    }
  }
};

Ref<Material> LoadMaterial(std::string_view key) {
  auto file = DataFile::Find(key);
  if (!file) return {};
  MaterialData data{.Data = file->Data};
  DataFileReader(file->Path).Read(&data, TellFields<MaterialData>, file->Data);
  return data.Made;
}

// Cameras draw into it, and materials show it, by whatever name they agree on.
Ref<RenderTexture> MakeRenderTexture(std::string_view key) {
  return New<RenderTexture>(The<Screen>().Size(), std::string(key));
}

}  // namespace

ASSET(RenderTexture, MakeRenderTexture)
ASSET(Texture, LoadTexture)
ASSET(Sprite, LoadSprite)
ASSET(Shader, LoadShader)
ASSET(Material, LoadMaterial)

}  // namespace engine
