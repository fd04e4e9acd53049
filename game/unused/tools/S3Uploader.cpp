#include "game/unused/tools/S3Uploader.h"

#include "engine/base/Log.h"
#include "engine/files/Hash.h"
#include "engine/frame/Calendar.h"
#include "engine/net/Network.h"
#include "engine/net/Url.h"

namespace tools {
namespace {

// Escapes all but the slashes. Commas may stand in an address, but not in what is signed.
std::string EncodeS3Path(std::string_view path) {
  std::string encoded;
  for (char letter : path) {
    encoded += letter == '/' ? "/" : letter == ',' ? "%2C" : EscapeForUrl(std::string_view(&letter, 1));
  }
  return encoded;
}

std::string_view DateOf(std::string_view time) { return time.substr(0, 8); }

}  // namespace

Task<bool> S3Uploader::UploadFileAsync(std::string file, std::string path) {
  try {
    auto request = MakeRequest(HttpMethod::Put, EncodeS3Path(path), Sha256(file));
    request.Body = std::move(file);
    auto response = co_await The<Network>().Send(std::move(request));
    if (response.Status == 200) co_return true;
    Log::Error("The storage refused '{}' with the status {}", path, response.Status);
  } catch (...) {
    Log::Exception();
  }
  co_return false;
}

Task<bool> S3Uploader::FileExistsAsync(std::string path) {
  auto response = co_await The<Network>().Send(MakeRequest(HttpMethod::Head, EncodeS3Path(path), "UNSIGNED-PAYLOAD"));
  if (response.Status >= 400 && response.Status != 404) {
    throw Failure(fmt::format("The storage doesn't tell whether it has '{}': {}", path, response.Status));
  }
  co_return response.Status == 200;
}

HttpRequest S3Uploader::MakeRequest(HttpMethod method, std::string_view path, std::string_view payloadHash) const {
  // "20130524T000000Z"
  std::string time = ToIsoText(std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow()));
  std::erase_if(time, [](char letter) { return letter == '-' || letter == ':'; });
  std::string place = fmt::format("/{}/{}", _configuration.Bucket, path);
  constexpr std::string_view SignedHeaders = "host;x-amz-content-sha256;x-amz-date";
  std::string canonical =
      fmt::format("{}\n{}\n\nhost:{}\nx-amz-content-sha256:{}\nx-amz-date:{}\n\n{}\n{}", VerbOf(method), place,
                  _configuration.Host, payloadHash, time, SignedHeaders, payloadHash);
  auto authorization =
      fmt::format("AWS4-HMAC-SHA256 Credential={}/{},SignedHeaders={},Signature={}", _configuration.PublicKey,
                  Scope(time), SignedHeaders, GenerateSigV4Signature(canonical, time));
  return {
      .Method = method,
      .Url = "https://" + _configuration.Host + place,
      .Headers = {
          {"x-amz-date", time}, {"x-amz-content-sha256", std::string(payloadHash)}, {"Authorization", authorization}}};
}

std::string S3Uploader::GenerateSigV4Signature(std::string_view canonicalRequest, std::string_view time) const {
  std::string key = "AWS4" + _configuration.SecretKey;
  for (std::string_view part : {DateOf(time), std::string_view(_configuration.Region), std::string_view("s3"),
                                std::string_view("aws4_request")}) {
    key = HmacSha256(key, part);
  }
  auto toSign = fmt::format("AWS4-HMAC-SHA256\n{}\n{}\n{}", time, Scope(time), Sha256(canonicalRequest));
  return ToHex(HmacSha256(key, toSign));
}

std::string S3Uploader::Scope(std::string_view time) const {
  return fmt::format("{}/{}/s3/aws4_request", DateOf(time), _configuration.Region);
}

}  // namespace tools
