/*
 * Publishes asset bundles in a numbered list and serves the files behind them. The commands write
 * to the storage, and the endpoint and the route read from it, so a running service sees a change
 * at the next request. Each change of the list is followed by a higher version, by which a device
 * learns that its own list is old.
 */
#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <chrono>
#include <fmt/chrono.h>
#include <stdexcept>

namespace DevelopmentService {

namespace {

constexpr int ListIsLatest = 1;

int ListVersion(Storage& storage)
{
    return storage.Find("bundle list", "version").value_or(0).get<int>();
}

int RaiseListVersion(Storage& storage)
{
    storage.Put("bundle list", "version", ListVersion(storage) + 1);
    return ListVersion(storage);
}

void GetList(Storage& storage, Call& call)
{
    // The addresses in a list are those of the port on which it was given.
    const std::string& here = call.exchange.serviceAddress;
    // Own files are listed with the service's address, so a new address makes lists given earlier
    // stale. If list 3 was given on another port, it becomes 4 here and a device that has 3 gets
    // it anew. On the first request no address is stored and nothing is raised.
    if (storage.Find("bundle list", "address").value_or(here) != here && ListVersion(storage) > 0)
        RaiseListVersion(storage);
    storage.Put("bundle list", "address", here);

    const int version = call.body.at("version");
    call.result["version"] = ListVersion(storage);
    // Equality, not order: a device with list 7 from another state still gets list 2 when that is
    // the current one.
    if (version == ListVersion(storage)) {
        call.returnCode = ListIsLatest;
        return call.Note(fmt::format("has list {}", version));
    }
    call.result["assetBundles"] = Json::object();
    for (auto [name, bundle] : storage.All("bundles")) {
        // Only a path of our own gets the address in front, and only in this copy; the stored
        // bundle stays free of any port.
        if (bundle.is_object() && bundle.value("URL", "").starts_with('/'))
            bundle["URL"] = here + bundle.value("URL", "");
        call.result["assetBundles"][name] = bundle;
    }
    call.Note(fmt::format("has list {}, gets {}", version, ListVersion(storage)));
}

/// The path is a key: on the disk a file has a name of the service's own.
void Keep(Storage& storage, const std::string& path, const std::string& file)
{
    if (!std::filesystem::is_regular_file(file))
        throw std::invalid_argument("There is no such file: " + file);
    const std::string id = NewId();
    // Copied before the path is put, so that a request never finds an id whose file is still
    // missing. A path kept again gets a new id, and then leads to the new copy.
    std::filesystem::copy_file(file, storage.Folder("files") / id);
    storage.Put("files", path, id);
}

void Serve(Storage& storage, Exchange& exchange)
{
    const std::optional<Json> id = storage.Find("files", exchange.path);
    if (!id) {
        exchange.status = 404;
        return;
    }
    exchange.contentType = "application/octet-stream";
    exchange.answerFile = storage.Folder("files") / id->get<std::string>();
    exchange.notes.push_back(fmt::format("{} bytes", std::filesystem::file_size(exchange.answerFile)));
}

void PublishBundle(Storage& storage, const std::string& name, const std::string& file)
{
    const std::string id = NewId();
    const std::string fileName = id + ".assetbundle";
    const bool isAddress = file.find(":/") != std::string::npos;
    const std::string address = isAddress ? file : "/files/named/" + fileName;
    // Comes before the list is touched: a missing file throws here and leaves list and version as
    // they were.
    if (!isAddress)
        Keep(storage, address, file);
    const std::string now = fmt::format("{:%FT%TZ}", fmt::gmtime(std::time(nullptr)));
    // The bundle is put before the version rises. The other way round, a device could get the old
    // list under the new number and take it for the latest.
    storage.Put("bundles", name, {{"URL", address}, {"Filename", fileName}, {"UpdatedAt", now}, {"ExternalId", id}});
    fmt::print("Published in list {}\n", RaiseListVersion(storage));
}

void Withdraw(Storage& storage, const std::string& name)
{
    // Only the entry in the list goes. The copied file stays under its path, so devices with an
    // older list can still load it.
    if (!storage.Remove("bundles", name))
        throw std::invalid_argument("No bundle is published as " + name);
    fmt::print("Withdrawn from list {} on\n", RaiseListVersion(storage));
}

} // namespace

void AddBundles(Service& service)
{
    Storage& storage = service.storage;
    service.Endpoint("/game/v1/asset-bundles/get", [&storage](Call& call) { GetList(storage, call); });
    service.Route("GET", "/files/", [&storage](Exchange& exchange) { Serve(storage, exchange); });
    service.Command("publish bundle NAME FILE", "lists the file under a new address; an address is listed as it is",
        [&storage](const Words& words) { PublishBundle(storage, words[0], words[1]); });
    service.Command("withdraw NAME", "takes the bundle off the list",
        [&storage](const Words& words) { Withdraw(storage, words[0]); });
    // Needs no new list version, as the file isn't in the list; the game has to know the name.
    service.Command("publish file NAME FILE",
        "serves a bundle that the game asks for by identifier, under that file name",
        [&storage](const Words& words) { Keep(storage, "/files/quar-low/" + words[0], words[1]); });
}

} // namespace DevelopmentService
