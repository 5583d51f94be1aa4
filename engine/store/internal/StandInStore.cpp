/*
 * Plays the platform's store by asking a server over HTTP. `Ask` sends each question and puts its
 * exchange in a list that `RunFrame` looks through after the input phase. `Finish` then brings the
 * known products and open confirmations up to date, runs the question's handler, and hands the
 * answer's payments to the listener. While payments or confirmations are open, further questions
 * for deliveries follow on a timer. One purchase runs at a time, held in `productBeingBought`
 * until it is paid or fails.
 */
#include "engine/store/internal/StandInStore.h"

#if QUARLOW_DEVELOPMENT

#include "engine/FramePhases.h"
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/device/internal/Alerts.h"
#include "engine/net/Network.h"
#include "engine/net/WebRequest.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Engine {

namespace {

// Seconds.
constexpr double Patience = 30.0;
constexpr double PatienceWithProducts = 15.0;
constexpr double PatienceWithDeliveries = 4.0;
constexpr double TimeBetweenLooks = 2.0;

constexpr int64_t LargestAnswer = int64_t{512} * 1024; // bytes

std::optional<SheetAnswer> standingAnswer;

} // namespace

struct StandInStore::Question {
    std::string path;
    std::vector<StoreProductDefinition> products = {};
};

struct StandInStore::Answer {
    /// Set when none came, or none that makes sense.
    std::optional<std::string> error;
    /// Of a purchase: "paid", "waiting" or "refused".
    std::string outcome;
    std::vector<StoreProduct> products;
    /// Only their ids and receipts.
    std::vector<StoreProduct> payments;
    std::vector<std::string> acknowledged;
    bool isAnyWaiting = false;

    // An overdue exchange comes here with its request still running, hence the first check.
    // Missing or mistyped JSON drops the whole answer, so one with an error carries no products,
    // payments or confirmations.
    static Answer Read(const WebRequest& request)
    try {
        if (!request.IsDone())
            return {.error = "The store doesn't answer"};
        if (request.Error())
            return {.error = request.Error()};
        const auto body = nlohmann::json::parse(request.Text());
        Answer answer{.outcome = body.value("outcome", ""),
            .acknowledged = body.at("confirmed").get<std::vector<std::string>>(),
            .isAnyWaiting = body.at("isAnyWaiting")};
        for (const auto& product : body.value("products", nlohmann::json::array())) {
            // Only the id of the definition is filled in; the type stays `Consumable` until `Ask`
            // puts back the one that was asked for.
            answer.products.push_back({{product.at("id")}, product.at("title"), product.at("description"),
                product.at("price"), product.at("currency"), product.at("priceText")});
        }
        for (const auto& payment : body.at("payments")) {
            answer.payments.push_back({.definition = {payment.at("product")},
                .transactionId = payment.at("transaction"),
                .receipt = payment.at("receipt")});
        }
        return answer;
    } catch (const nlohmann::json::exception&) {
        return {.error = "The store's answer makes no sense"};
    }
};

void AppStore::SetSheetAnswer(std::optional<SheetAnswer> answer)
{
    standingAnswer = answer;
}

StandInStore::StandInStore(IAppStoreListener& listener)
    : listener(listener)
    , framePhaseEnded(FramePhases::Ended().Subscribe([this](FramePhase phase) {
        if (phase == FramePhase::Input)
            RunFrame();
    }))
{
}

StandInStore::~StandInStore()
{
    if (sheet)
        sheet->Dismiss();
}

void StandInStore::Initialize(const std::vector<StoreProductDefinition>& definitions)
{
    Ask({"products", definitions}, Patience, [this](const Answer& answer) {
        if (answer.error)
            listener.OnInitializeFailed(StoreFailure::PurchasingUnavailable, answer.error);
        else
            listener.OnInitialized();
    });
}

void StandInStore::FetchAdditionalProducts(const std::vector<StoreProductDefinition>& definitions,
    std::function<void()> succeeded, std::function<void(StoreFailure)> failed)
{
    Ask({"products", definitions}, PatienceWithProducts, [succeeded, failed](const Answer& answer) {
        if (answer.error)
            failed(StoreFailure::PurchasingUnavailable);
        else
            succeeded();
    });
}

std::vector<StoreProduct> StandInStore::Products() const
{
    std::vector<StoreProduct> all;
    for (const auto& [id, product] : products)
        all.push_back(product);
    return all;
}

void StandInStore::InitiatePurchase(const std::string& productId)
{
    const StoreProduct* const product = products.Find(productId);
    if (!product || productBeingBought) {
        const auto reason = product ? StoreFailure::ExistingPurchasePending : StoreFailure::ProductUnavailable;
        return listener.OnPurchaseFailed({.definition = {productId}}, reason, std::nullopt);
    }
    productBeingBought = productId;
    if (standingAnswer)
        return Pay(*standingAnswer);
    // `RunFrame` compares the pressed button with these very words; one changed only here would
    // count as a cancel.
    sheet = MakeRef<Alert>(product->title, product->priceText + "\n" + product->description,
        std::vector<std::string>{"Cancel", "Pay later", "Buy"});
    Alerts::Current()->Open(sheet);
}

// The id goes along with each question until an answer lists it as confirmed. `confirmed` keeps it
// for good, so that a late answer can't deliver the payment again.
void StandInStore::Confirm(const StoreProduct& product)
{
    if (confirmed.Contains(product.transactionId))
        return;
    confirmed.Add(product.transactionId);
    unacknowledged.push_back(product.transactionId);
    nextLookAt = Clock::RealTime();
    // Only if the product still holds this payment: a newer one may have taken its place, and its
    // receipt must stay.
    if (StoreProduct* const known = products.Find(product.definition.id);
        known && known->transactionId == product.transactionId) {
        known->transactionId.clear();
        known->receipt.clear();
    }
}

void StandInStore::RunFrame()
{
    if (sheet && sheet->IsDone()) {
        // Emptied before `Pay`, whose listener may start another purchase and open a new sheet. A
        // sheet that ended without a button counts as a cancel.
        const std::optional<std::string> button = std::exchange(sheet, nullptr)->PressedButton();
        const SheetAnswer unlessBought = button == "Pay later" ? SheetAnswer::PayLater : SheetAnswer::Cancel;
        Guard::Run([&] { Pay(button == "Buy" ? SheetAnswer::Buy : unlessBought); });
    }
    // The list is taken out first, because handlers may ask new questions and so add to
    // `exchanges` during the loop. Those still waiting are put back.
    for (Exchange& exchange : std::exchange(exchanges, {})) {
        if (exchange.request->IsDone() || Clock::RealTime() >= exchange.deadline)
            Finish(exchange);
        else
            exchanges.push_back(std::move(exchange));
    }
    if (nextLookAt && Clock::RealTime() >= *nextLookAt && !isLooking)
        AskForDeliveries();
}

void StandInStore::Ask(const Question& question, double patienceSeconds, AnswerHandler answered)
{
    nlohmann::json body = {{"confirmed", unacknowledged}, {"products", nlohmann::json::array()}};
    for (const StoreProductDefinition& definition : question.products)
        body["products"].push_back(definition.id);
    // `replace` puts a substitute for bytes that aren't UTF-8; with the default handler `dump`
    // would throw on such an id.
    const auto request = MakeRef<WebRequest>(WebMessage{
        .address = Network::Locate("", "/store") + "/" + question.path,
        .method = "POST",
        .body = body.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace),
        .headers = {{"Content-Type", "application/json"}},
        .sizeLimit = LargestAnswer,
    });
    request->Send();

    // Runs after `Finish` has stored the answer's products and before the caller's handler, so a
    // product asked for as a subscription isn't seen there as the default `Consumable`.
    const auto keepTypes = [this, definitions = question.products, answered = std::move(answered)](
                               const Answer& answer) {
        for (const StoreProductDefinition& definition : definitions) {
            if (StoreProduct* const product = products.Find(definition.id))
                product->definition = definition;
        }
        answered(answer);
    };
    exchanges.push_back({request, Clock::RealTime() + patienceSeconds, keepTypes});
}

void StandInStore::Finish(const Exchange& exchange)
{
    const Answer answer = Answer::Read(*exchange.request);
    for (const StoreProduct& product : answer.products)
        products.Set(product.definition.id, product);
    for (const std::string& transactionId : answer.acknowledged)
        std::erase(unacknowledged, transactionId);
    // With nothing open, no further look is planned here. Otherwise an answer at 100 s plans one
    // for 102 s, unless a time is already set, which then stays.
    if (answer.isAnyWaiting || !answer.payments.empty() || !unacknowledged.empty())
        nextLookAt = nextLookAt.value_or(Clock::RealTime() + TimeBetweenLooks);

    // The handler goes before the payments: it frees `productBeingBought` or `isLooking`, and
    // reports `OnInitialized` before the answer's first payment is delivered.
    Guard::Run([&] { exchange.answered(answer); });
    for (const StoreProduct& payment : answer.payments)
        Guard::Run([&] { Deliver(payment); });
}

// `isLooking` keeps a second such question from going out meanwhile, so the handler must clear it
// on failure too. A question sent at 100 s that gets no answer is given up at 104 s, and the next
// is planned for 106 s.
void StandInStore::AskForDeliveries()
{
    nextLookAt.reset();
    isLooking = true;
    Ask({"deliveries"}, PatienceWithDeliveries, [this](const Answer& answer) {
        isLooking = false;
        if (answer.error)
            nextLookAt = Clock::RealTime() + TimeBetweenLooks;
    });
}

void StandInStore::Pay(SheetAnswer chosen)
{
    if (chosen == SheetAnswer::Cancel)
        return FailPurchase(StoreFailure::UserCancelled);

    const Question question{
        chosen == SheetAnswer::Buy ? "buy" : "later", {products.At(*productBeingBought).definition}};
    Ask(question, Patience, [this](const Answer& answer) {
        if (answer.error) {
            nextLookAt = Clock::RealTime(); // The money may have been taken all the same.
            FailPurchase(StoreFailure::Unknown, answer.error);
        } else if (answer.outcome == "paid") {
            productBeingBought.reset(); // It is among the answer's payments.
        } else {
            // Any outcome besides "paid" and "waiting", "refused" among them, is reported as a
            // purchase that is already pending.
            FailPurchase(
                answer.outcome == "waiting" ? StoreFailure::PaymentDeferred : StoreFailure::ExistingPurchasePending);
        }
    });
}

void StandInStore::FailPurchase(StoreFailure reason, const std::optional<std::string>& message)
{
    // `productBeingBought` is emptied before the listener hears of the failure, so it may try
    // again from inside the call. The copy keeps its values even if that changes `products`.
    const StoreProduct product = products.At(*std::exchange(productBeingBought, std::nullopt));
    listener.OnPurchaseFailed(product, reason, message);
}

void StandInStore::Deliver(const StoreProduct& payment)
{
    if (confirmed.Contains(payment.transactionId))
        return; // The answer was on its way already.

    // A payment names just the product's id, so title and price come from the known product;
    // without one, the bare payment is delivered.
    StoreProduct product = payment;
    if (StoreProduct* const known = products.Find(payment.definition.id)) {
        known->transactionId = payment.transactionId;
        known->receipt = payment.receipt;
        product = *known;
    }
    // After `Pending` the listener has to call `Confirm` itself; until then the same payment may
    // be delivered again.
    if (listener.ProcessPurchase(product) == PurchaseProcessing::Complete)
        Confirm(product);
}

} // namespace Engine

#endif
