#pragma once

#include "engine/net/Http.h"
#include "engine/tasks/Task.h"

namespace tools {

// Puts files into a bucket of a storage that speaks S3, with signed requests (AWS Signature Version 4). Nobody else
// learns the secret key: it only makes signatures.
class S3Uploader final : public Object {
 public:
  struct Configuration {
    std::string Host;
    std::string Bucket;
    std::string Region;
    std::string PublicKey;
    std::string SecretKey;
  };

  explicit S3Uploader(Configuration configuration) : _configuration(std::move(configuration)) {}

  // Answers whether the file is there now. Why it isn't is told in the log.
  Task<bool> UploadFileAsync(std::string file, std::string path);
  // Throws when the storage answers with anything but yes or no.
  Task<bool> FileExistsAsync(std::string path);

 private:
  HttpRequest MakeRequest(HttpMethod method, std::string_view path, std::string_view payloadHash) const;
  std::string GenerateSigV4Signature(std::string_view canonicalRequest, std::string_view time) const;
  // What a signature is good for.
  std::string Scope(std::string_view time) const;

  const Configuration _configuration;
};

}  // namespace tools
