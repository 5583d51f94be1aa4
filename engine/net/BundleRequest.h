#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Ref.h"
#include "engine/net/BundleCache.h"

#include <memory>
#include <optional>
#include <string>

namespace Engine {

class AssetBundle;
class WebRequest;

/// Gets a bundle by its address: from the cache when it is there, else into the cache, under the rules of every
/// `WebRequest` and without the main loop. Dropping it aborts it.
class BundleRequest final : public Awaitable {
public:
    /// The address of a file that ships in the streaming folder; no other address reaches a file of this machine.
    static std::string AddressOfShipped(const std::string& name);

    /// A `checksum` other than 0 has to be that of the bundle.
    explicit BundleRequest(std::string address, const BundleVersion& version = {}, uint32_t checksum = 0);
    ~BundleRequest() override;

    /// Before `Send`: the transfer's thread opens the bundle, in place of the first `Bundle`.
    void SetOpensDuringTransfer(bool opens);
    /// Once. What is on the device is done on return.
    void Send();
    /// Gives up a transfer that is under way: it is done, with that error.
    void Abort(std::string error);

    bool IsDone() const override;
    /// 0 to 1.
    float Progress() const;
    /// None from the cache.
    int64_t BytesReceived() const;

    // When it is done.
    /// None when bytes came, also when they are no bundle.
    std::optional<std::string> Error() const;
    /// Whether there is one to take.
    bool HasBundle() const;
    /// None after an error, and when the bytes are no bundle.
    Ref<AssetBundle> Bundle();

private:
    struct Delivery;
    class Receiver;

    void ReadShipped(const std::string& name);

    const std::string address;
    const std::shared_ptr<Delivery> delivery;
    std::unique_ptr<WebRequest> transfer;
    bool isSent = false;
    std::optional<std::string> refusal;
    int64_t shippedBytes = 0;
};

} // namespace Engine
