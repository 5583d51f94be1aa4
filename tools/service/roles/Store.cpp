/*
 * Runs a pretend store whose purchases live in a ledger in storage. One handler answers all four
 * routes: it first confirms the payments that the request names, then describes products or
 * records a sale, and last collects what is "paid" or "waiting". A sale enters the ledger as
 * "paid" or "waiting", the release command turns "waiting" into "paid", and a later request turns
 * "paid" into "confirmed". Until then the same payment is handed out again.
 */
#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <algorithm>
#include <fmt/format.h>

namespace DevelopmentService {

namespace {

/// By transaction id: "product", and the "state" "waiting", "paid" or "confirmed". A "receipt" replaces the proper one.
constexpr const char* Ledger = "store";

struct Listing {
    std::string title;
    // Whole cents, so that the price text can be split without rounding: 229 gives 2 and 29.
    int cents;
};

/// In other words and another currency than the game's own, so that one sees whose are shown. Anything else sells too.
Json DescribeProduct(const std::string& id)
{
    static const std::map<std::string, Listing> listings = {
        {"CoinPack1", {"Pocket Money", 229}},
        {"CoinPack2", {"Piggy Bank", 349}},
        {"CoinPack3", {"Treasure Trove", 549}},
        {"SpecialPack1", {"Welcome Gift", 549}},
        {"SpecialPack2", {"Toy Box", 1099}},
    };
    // Takes what follows the last dot. Without a dot, rfind gives npos, which wraps to 0 when 1 is
    // added, and the whole id is the name.
    const std::string name = id.substr(id.rfind('.') + 1);
    const Listing listing = listings.contains(name) ? listings.at(name) : Listing{name, 119};
    return {{"id", id}, {"title", listing.title}, {"description", "No real money is taken."},
        {"price", listing.cents / 100.0}, {"currency", "EUR"},
        {"priceText", fmt::format("{},{:02} €", listing.cents / 100, listing.cents % 100)}};
}

// The receipt is text within text within text: the record is the "json" of a payload, which is the
// "Payload" of the receipt. A reader has to parse three times to reach the purchase token.
std::string ReceiptOf(const std::string& transaction, const Json& entry)
{
    const Json record = {{"productId", entry.at("product")}, {"purchaseToken", transaction}};
    return entry.value("receipt", ToText({{"Payload", ToText({{"json", ToText(record)}})}}));
}

/// A product isn't sold again while an earlier purchase of it is open.
std::string Sell(Storage& storage, const std::string& product, const std::string& state)
{
    // Both "waiting" and "paid" count as open, so a product can be bought again once its last
    // purchase is confirmed.
    const auto isOpen = [&](const auto& line) {
        return line.second.at("product") == product && line.second.at("state") != "confirmed";
    };
    if (std::ranges::any_of(storage.All(Ledger), isOpen))
        return "refused";
    storage.Put(Ledger, NewId(), {{"product", product}, {"state", state}});
    return state;
}

void ConfirmPayments(Storage& storage, const Json& transactions, Exchange& exchange)
{
    for (const std::string transaction : transactions) {
        std::optional<Json> entry = storage.Find(Ledger, transaction);
        // Unknown, waiting and already confirmed transactions are passed over, so confirming twice
        // changes nothing and leaves no second note.
        if (entry && entry->at("state") == "paid") {
            (*entry)["state"] = "confirmed";
            storage.Put(Ledger, transaction, *entry);
            exchange.notes.push_back("confirms " + entry->at("product").get<std::string>());
        }
    }
}

/// Every request may confirm payments, and every answer delivers those that are still unconfirmed.
void AnswerAsStore(Storage& storage, Exchange& exchange)
{
    const Json body = Json::parse(exchange.body);
    // Must come before the sale, or a request that confirms a product and buys it again would be
    // refused.
    ConfirmPayments(storage, body.at("confirmed"), exchange);

    Json answer = {{"confirmed", body.at("confirmed")}, {"payments", Json::array()}, {"isAnyWaiting", false}};
    if (exchange.path == "/store/products") {
        answer["products"] = Json::array();
        for (const std::string id : body.at("products"))
            answer["products"].push_back(DescribeProduct(id));
    } else if (exchange.path != "/store/deliveries") {
        const std::string product = body.at("products").at(0);
        // Only "/store/buy" pays at once. "/store/later" leaves the purchase waiting for the
        // release command.
        const std::string outcome = Sell(storage, product, exchange.path == "/store/buy" ? "paid" : "waiting");
        answer["outcome"] = outcome;
        exchange.notes.push_back(product + " " + outcome);
    }

    // Read after the sale, so that a purchase made by this very request is delivered in its
    // answer.
    for (const auto& [transaction, entry] : storage.All(Ledger)) {
        if (entry.at("state") == "waiting") {
            answer["isAnyWaiting"] = true;
        } else if (entry.at("state") == "paid") {
            answer["payments"].push_back({{"product", entry.at("product")}, {"transaction", transaction},
                {"receipt", ReceiptOf(transaction, entry)}});
        }
    }
    exchange.answer = ToText(answer);
}

void ListLedger(Storage& storage)
{
    for (const auto& [transaction, entry] : storage.All(Ledger)) {
        fmt::print("{}  {:<9}  {}\n", transaction, entry.at("state").get<std::string>(),
            entry.at("product").get<std::string>());
    }
}

void ReleasePayments(Storage& storage)
{
    int count = 0;
    // The pair is a copy, so a change reaches the ledger only through Put.
    for (auto [transaction, entry] : storage.All(Ledger)) {
        if (entry.at("state") == "waiting") {
            entry["state"] = "paid";
            storage.Put(Ledger, transaction, entry);
            ++count;
        }
    }
    fmt::print("Paid: {}\n", count);
}

} // namespace

void AddStore(Service& service)
{
    // The handlers keep a reference to the service, which has to outlive them.
    for (const char* const path : {"/store/products", "/store/buy", "/store/later", "/store/deliveries"})
        service.Route("POST", path, [&service](Exchange& exchange) { AnswerAsStore(service.storage, exchange); });
    service.Command("store", "lists the store's ledger: what is waiting, paid, or paid and confirmed by the game",
        [&service](const Words&) { ListLedger(service.storage); });
    service.Command("store release", "pays what waits since \"Pay later\"",
        [&service](const Words&) { ReleasePayments(service.storage); });
}

} // namespace DevelopmentService
