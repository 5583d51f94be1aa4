#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace KorvaneModules::CloudStorage {

class UploadFailedException final : public std::runtime_error {
public:
    UploadFailedException(const std::string& filename, const std::string& destination, const std::string& message)
        : std::runtime_error("Failed to upload " + filename + " to " + destination + ": " + message)
    {
    }
};

class DownloadFailedException final : public std::runtime_error {
public:
    DownloadFailedException(const std::string& filename, const std::string& source, const std::string& message)
        : std::runtime_error("Failed to download " + filename + " from " + source + ": " + message)
    {
    }
};

class ICloudStorageUploader {
public:
    virtual ~ICloudStorageUploader() = default;
    /// Throws `std::invalid_argument` without a name or without bytes.
    virtual void Upload(const std::string& filename, std::span<const uint8_t> data) = 0;
};

class ICloudStorageDownloader {
public:
    virtual ~ICloudStorageDownloader() = default;
    virtual std::vector<uint8_t> Download(const std::string& filename) = 0;
};

/// Files in a store on the web. Both ways block until the transfer has ended, so they belong on a worker. A name may
/// hold "/", but no segment "." or "..".
class ICloudStorage : public ICloudStorageUploader, public ICloudStorageDownloader { };

} // namespace KorvaneModules::CloudStorage
