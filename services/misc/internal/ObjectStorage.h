#pragma once

#include "services/misc/ICloudStorage.h"
#include "services/misc/ObjectStorageSystemBuilder.h"

namespace KorvaneModules::ObjectStorage {

/// Where a file lies.
struct Locations {
    std::string gameName;
    std::string bucketName;
    std::string serviceHost;

    /// Escaped, just as it stands in the address. Throws `std::invalid_argument` for a segment "." or "..".
    std::string GetBucketFileName(const std::string& filename) const;
    std::string GetObjectUrl(const std::string& filename) const;
};

/// Uploads are signed; what is downloaded has to be readable for everybody.
class ObjectStorage final : public CloudStorage::ICloudStorage {
public:
    static constexpr const char* CONTENT_TYPE = "application/octet-stream";

    explicit ObjectStorage(const ObjectStorageParameters& parameters);

    void Upload(const std::string& filename, std::span<const uint8_t> data) override;
    std::vector<uint8_t> Download(const std::string& filename) override;

private:
    std::string Authorization(const std::string& filename, const std::string& date) const;

    const std::string key;
    const std::string secret;
    const Locations locations;
};

} // namespace KorvaneModules::ObjectStorage
