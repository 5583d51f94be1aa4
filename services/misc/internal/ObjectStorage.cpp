/*
 * Uploads and downloads files of one bucket over HTTPS, under the game's folder. `Locations` turns
 * a file name into the escaped path, which goes into both the address and the signed text.
 * `Upload` adds a date and the signature from `Authorization`; `Download` sends neither. Both wait
 * for the transfer to end and turn an error into an exception.
 */
#include "services/misc/internal/ObjectStorage.h"

#include "engine/net/WebAddress.h"
#include "engine/net/WebRequest.h"
#include "engine/text/Base64.h"
#include "engine/text/DateTime.h"
#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

#include <array>
#include <fmt/format.h>

namespace KorvaneModules::ObjectStorage {

using Engine::WebRequest;

namespace {

constexpr double LongestTransfer = 100.0; // seconds

/// "Sun, 06 Dec 2026 14:05:09 +0000".
std::string DateText(Engine::DateTime utc)
{
    constexpr std::array Days = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
    constexpr std::array Months = {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    // `Month()` counts from 1 and the table from 0: December is 12 and finds "Dec" at 11. The
    // fixed "+0000" needs a time in UTC.
    return fmt::format("{}, {:02} {} {} +0000", Days[utc.DayOfWeek()], utc.Day(), Months[utc.Month() - 1],
        utc.ToText("yyyy HH:mm:ss"));
}

} // namespace

std::string Locations::GetBucketFileName(const std::string& filename) const
{
    std::vector<std::string> segments = Engine::Text::Split(gameName + "/" + filename, '/');
    for (std::string& segment : segments) {
        // Such a segment could lead out of the game's folder: "../x" is refused, "a..b" is not.
        if (segment == "." || segment == "..")
            throw std::invalid_argument("Filename cannot lead to another folder: " + filename);
        // Done for each segment, so that the slashes between them stay: game "g" and file "a/b"
        // give "g/a/b".
        segment = Engine::WebAddress::Escape(segment);
    }
    return Engine::Text::Join(segments, "/");
}

std::string Locations::GetObjectUrl(const std::string& filename) const
{
    return fmt::format("https://{}.{}/{}", bucketName, serviceHost, GetBucketFileName(filename));
}

ObjectStorage::ObjectStorage(const ObjectStorageParameters& parameters)
    : key(parameters.Key)
    , secret(parameters.Secret)
    , locations{parameters.GameName, parameters.Bucket, parameters.ServiceHost}
{
}

void ObjectStorage::Upload(const std::string& filename, std::span<const uint8_t> data)
{
    if (filename.empty())
        throw std::invalid_argument("Filename cannot be null or empty");
    if (data.empty())
        throw std::invalid_argument("Data must not be empty");

    // Taken once, as the header and the signature must carry the same text.
    const std::string date = DateText(Engine::DateTime::UtcNow());
    WebRequest request({
        .address = locations.GetObjectUrl(filename),
        .method = "PUT",
        .body = {data.begin(), data.end()},
        .headers = {{"Authorization", Authorization(filename, date)}, {"x-amz-date", date},
            {"Content-Type", CONTENT_TYPE}},
    });
    request.SendAndWait(LongestTransfer);
    if (request.Error())
        throw CloudStorage::UploadFailedException(filename, request.Address(), *request.Error());
}

std::vector<uint8_t> ObjectStorage::Download(const std::string& filename)
{
    WebRequest request({.address = locations.GetObjectUrl(filename)});
    request.SendAndWait(LongestTransfer);
    if (request.Error())
        throw CloudStorage::DownloadFailedException(filename, request.Address(), *request.Error());
    return {request.Bytes().begin(), request.Bytes().end()};
}

std::string ObjectStorage::Authorization(const std::string& filename, const std::string& date) const
{
    Engine::Hasher signature(Engine::HashKind::Sha1, secret);
    // The service builds the same text from the request and compares. The first blank line stands
    // for an absent content hash, the second for the plain date, which `x-amz-date` replaces.
    signature.Add(fmt::format("PUT\n\n{}\n\nx-amz-date:{}\n/{}/{}", CONTENT_TYPE, date, locations.bucketName,
        locations.GetBucketFileName(filename)));
    return fmt::format("AWS {}:{}", key, Engine::Base64::Encode(signature.Finish()));
}

} // namespace KorvaneModules::ObjectStorage
