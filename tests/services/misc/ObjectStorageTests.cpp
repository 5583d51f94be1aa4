/*
 * Uploads to and downloads from a local server that stands in for the object storage, and looks at
 * the requests it received. The fixture starts the server, puts its port into the parameters and
 * builds the storage from them. The tests then check the signed headers, the names that are
 * refused before anything is sent, and the texts of the exceptions.
 */
#include "engine/testing/TestHost.h"
#include "engine/text/DateTime.h"
#include "services/misc/ObjectStorageSystemBuilder.h"
#include "tests/support/LocalServer.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::ObjectStorage;
using testing::Pair;
using testing::StartsWith;
using testing::ThrowsMessage;

namespace {

class ObjectStore : public testing::Test {
protected:
    static LocalServer::Answer Answer(const LocalServer::Request& request)
    {
        return {.status = request.target.ends_with("missing") ? 404 : 200, .body = "hi"};
    }

    // A zero byte and one beyond ASCII show whether the body is sent as raw bytes.
    const std::vector<uint8_t> bytes = {0, 255};
    Engine::TestHost host;
    // Has to stand before the parameters, which ask for its port; members are initialised in the
    // order of their declaration.
    const LocalServer server{Answer, LocalServer::Certificate::Trusted};
    const Ref<ObjectStorageParameters> parameters = MakeRef<ObjectStorageParameters>(
        "KEY", "secret", "bucket", "game", "storage.localhost:" + std::to_string(server.Port()));
    const Ref<CloudStorage::ICloudStorage> storage =
        Engine::Cast<ObjectStorageSystem>(ObjectStorageSystemBuilder(parameters).Build())->CloudStorage;
};

} // namespace

TEST_F(ObjectStore, SignsTheEscapedNameAndTheDateInUtc)
{
    host.SetUtcTicks(Engine::DateTime(2026, 12, 6, 14, 5, 9).Ticks());
    // An offset of 19800 seconds is five and a half hours. Local time would put 19:35:09 into the
    // date header, where 14:05:09 is expected. The date must be fixed because the expected
    // signature is.
    host.SetLocalOffsetTicks(19800 * Engine::Clock::TicksPerSecond);
    storage->Upload("saves/a b?#.bin", bytes);

    const LocalServer::Request upload = server.Requests().at(0);
    EXPECT_EQ(upload.method + " " + upload.target, "PUT /game/saves/a%20b%3F%23.bin");
    EXPECT_EQ(upload.body, std::string(bytes.begin(), bytes.end()));
    EXPECT_THAT(upload.headers,
        testing::UnorderedElementsAre(Pair("Authorization", "AWS KEY:iRl7EmvItlzwwNJAENjzS9pUHFg="),
            Pair("x-amz-date", "Sun, 06 Dec 2026 14:05:09 +0000"), Pair("Content-Type", "application/octet-stream"),
            Pair("Host", StartsWith("bucket.storage.")), Pair("Content-Length", "2")));

    EXPECT_THAT(storage->Download("saves/a"), testing::ElementsAre('h', 'i'));
    EXPECT_EQ(Engine::FindHeader(server.Requests().at(1).headers, "Authorization"), std::nullopt);
}

TEST_F(ObjectStore, RefusesWhatIsEmptyOrLeadsElsewhereBeforeAnyTraffic)
{
    // The last name enters one folder but climbs two, so it ends outside too.
    for (const char* name : {"", ".", "../other/a", "a/../../b"})
        EXPECT_THROW(storage->Upload(name, bytes), std::invalid_argument) << name;
    EXPECT_THROW(storage->Upload("a", {}), std::invalid_argument);
    EXPECT_THROW(storage->Download("../a"), std::invalid_argument);
    EXPECT_THAT(server.Requests(), testing::IsEmpty());
}

TEST_F(ObjectStore, NamesFileAndAddressOfAFailure)
{
    EXPECT_THAT([this] { storage->Upload("missing", bytes); },
        ThrowsMessage<CloudStorage::UploadFailedException>(StartsWith("Failed to upload missing to https://bucket.")));
    EXPECT_THAT([this] { storage->Download("missing"); },
        ThrowsMessage<CloudStorage::DownloadFailedException>(testing::EndsWith("/game/missing: HTTP status 404")));
}
