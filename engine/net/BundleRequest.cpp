/*
 * Fetches a bundle along one of three ways that `Send` chooses: a file shipped with the game, a
 * copy in the cache, or a web transfer that fills the cache. The first two finish within `Send`. A
 * transfer passes its pieces to a `Receiver`, which checks them, appends them to a part file and
 * stores that once it is whole. Receiver and request share a `Delivery`; the transfer's thread
 * writes to it until the transfer is done, which is why `HasBundle` asks `IsDone` before it reads
 * the outcome.
 */
#include "engine/net/BundleRequest.h"

#include "engine/core/Log.h"
#include "engine/net/WebRequest.h"
#include "engine/net/internal/CachedBundle.h"
#include "engine/resources/AssetBundle.h"
#include "engine/resources/Resources.h"
#include "engine/resources/internal/BundleCheck.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <cstdio>
#include <stdexcept>

namespace Engine {

/// The transfer's own until it is done.
struct BundleRequest::Delivery {
    const CachedBundle place;
    const uint32_t checksum;
    bool opensDuringTransfer = true;

    // Can be true while `bundle` is still empty, when opening was put off until the first
    // `Bundle`.
    bool isWhole = false;
    // Tells bytes that are no bundle from a transfer that failed, for the sake of `Error`.
    bool isNoBundle = false;
    Ref<AssetBundle> bundle;

    void Accept(const Ref<AssetBundle>& opened)
    {
        // Replaces an earlier `isWhole`, so a stored bundle that can't be opened stops counting as
        // one. A checksum of 0 accepts whatever opened.
        isWhole = opened && (checksum == 0 || opened->Checksum() == checksum);
        bundle = isWhole ? opened : nullptr;
    }
};

/// Checks and stores the bytes as they come, on the transfer's thread; no more than a piece is ever in memory.
class BundleRequest::Receiver {
public:
    explicit Receiver(std::shared_ptr<Delivery> delivery)
        : delivery(std::move(delivery))
    {
    }
    // A copy would share the part file, and the first destructor would delete it under the other.
    Receiver(const Receiver&) = delete;
    ~Receiver()
    {
        if (!part.empty())
            std::remove(part.c_str());
    }

    void Add(std::string_view piece)
    try {
        check.Add(piece);
        if (part.empty())
            part = delivery->place.NewPart();
        delivery->place.Append(part, piece);
        // Once stored, further pieces are still checked but don't store it again.
        if (check.IsWhole() && !delivery->isWhole)
            Store();
    } catch (const BundleFault& fault) {
        // A fault can show up after the bundle was stored, and then the cache must not keep it.
        // After a fault from `Store` the flag is already false and the entry removed.
        if (std::exchange(delivery->isWhole, false))
            delivery->place.Remove();
        delivery->isNoBundle = true;
        Log::Warning("The download {} is no bundle: {}", delivery->place.Name(), fault.what());
        throw; // The rest is of no interest.
    }

private:
    void Store()
    {
        delivery->place.Take(part);
        delivery->isWhole = true;
        // A checksum can be compared only on an opened bundle, so one that was asked for forces
        // the opening here.
        if (!delivery->opensDuringTransfer && delivery->checksum == 0)
            return;
        delivery->Accept(delivery->place.Open());
        if (!delivery->isWhole) {
            delivery->place.Remove();
            throw BundleFault("it isn't the one that was asked for");
        }
    }

    const std::shared_ptr<Delivery> delivery;
    BundleCheck check;
    std::string part;
};

std::string BundleRequest::AddressOfShipped(const std::string& name)
{
    return "jar:file://" + Folders::Application() + "!/assets/" + name;
}

// Members are initialized in the order of their declaration: `address` is filled first, and the
// delivery reads it because `given` has been moved from by then.
BundleRequest::BundleRequest(std::string given, const BundleVersion& version, uint32_t checksum)
    : address(std::move(given))
    , delivery(std::make_shared<Delivery>(Delivery{CachedBundle(address, version), checksum}))
{
}

BundleRequest::~BundleRequest() = default;

void BundleRequest::SetOpensDuringTransfer(bool opens)
{
    delivery->opensDuringTransfer = opens;
}

void BundleRequest::Send()
{
    if (std::exchange(isSent, true))
        throw std::logic_error("A bundle request is sent only once");
    // An empty name yields the bare prefix, and what follows it in the address is the file's name.
    if (const std::string shipped = AddressOfShipped(""); address.starts_with(shipped))
        return ReadShipped(address.substr(shipped.size()));
    if (delivery->place.Exists())
        return delivery->Accept(delivery->place.Open());

    // The receiver is held by a shared pointer, so copies of the lambda feed the same part file.
    transfer = std::make_unique<WebRequest>(WebMessage{
        .address = address,
        .sizeLimit = WebMessage::LargestBundle,
        .receiver = [receiver = std::make_shared<Receiver>(delivery)](std::string_view piece) { receiver->Add(piece); },
    });
    transfer->Send();
}

void BundleRequest::Abort(std::string error)
{
    if (!transfer || transfer->IsDone())
        return;
    // Without a transfer `IsDone` falls back to `isSent`, which is true by now, and `Error` to the
    // refusal.
    transfer.reset();
    refusal = std::move(error);
}

void BundleRequest::ReadShipped(const std::string& name)
{
    const std::string path = Paths::Combine(Folders::Streaming(), name);
    if (!Resources::IsSafePath(name) || !Files::Exists(path)) {
        refusal = "No such file ships with the game";
        return;
    }
    shippedBytes = Files::Length(path);
    delivery->Accept(AssetBundle::LoadFromFile(path));
}

bool BundleRequest::IsDone() const
{
    return transfer ? transfer->IsDone() : isSent;
}

float BundleRequest::Progress() const
{
    if (transfer)
        return transfer->Progress();
    return isSent ? 1.0f : 0.0f;
}

int64_t BundleRequest::BytesReceived() const
{
    return transfer ? transfer->BytesReceived() : shippedBytes;
}

std::optional<std::string> BundleRequest::Error() const
{
    if (!transfer || !IsDone())
        return refusal;
    // Bytes that are no bundle still count as an answer, so the transfer's own error is withheld.
    return delivery->isNoBundle ? std::nullopt : transfer->Error();
}

bool BundleRequest::HasBundle() const
{
    return IsDone() && !Error() && delivery->isWhole;
}

Ref<AssetBundle> BundleRequest::Bundle()
{
    // When this late opening yields nothing, `Accept` clears `isWhole` and the second `HasBundle`
    // leads to null.
    if (HasBundle() && !delivery->bundle)
        delivery->Accept(delivery->place.Open());
    return HasBundle() ? delivery->bundle : nullptr;
}

} // namespace Engine
