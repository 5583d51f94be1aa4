#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/OrderedSet.h"
#include "engine/core/Subscription.h"
#include "engine/store/AppStore.h"

namespace Engine {

class Alert;
class WebRequest;

/// The store of development builds: it shows the sheet, and the development service keeps the ledger. Every request
/// carries the confirmations that the service hasn't acknowledged, and every answer the payments that lack one.
class StandInStore final : public AppStore {
public:
    explicit StandInStore(IAppStoreListener& listener);
    ~StandInStore() override;

    void Initialize(const std::vector<StoreProductDefinition>& definitions) override;
    void FetchAdditionalProducts(const std::vector<StoreProductDefinition>& definitions,
        std::function<void()> succeeded, std::function<void(StoreFailure)> failed) override;
    std::vector<StoreProduct> Products() const override;
    void InitiatePurchase(const std::string& productId) override;
    void Confirm(const StoreProduct& product) override;

private:
    struct Question;
    struct Answer;
    using AnswerHandler = std::function<void(const Answer&)>;
    struct Exchange {
        Ref<WebRequest> request;
        double deadline = 0.0;
        AnswerHandler answered;
    };

    void RunFrame();
    void Ask(const Question& question, double patienceSeconds, AnswerHandler answered);
    void Finish(const Exchange& exchange);
    void AskForDeliveries();

    void Pay(SheetAnswer answer);
    void FailPurchase(StoreFailure reason, const std::optional<std::string>& message = std::nullopt);
    void Deliver(const StoreProduct& payment);

    IAppStoreListener& listener;
    OrderedMap<std::string, StoreProduct> products;
    std::vector<Exchange> exchanges;

    /// From its sheet to its answer.
    std::optional<std::string> productBeingBought;
    Ref<Alert> sheet;

    /// Transactions that were confirmed in this run, and those of them that the service may not know of yet.
    OrderedSet<std::string> confirmed;
    std::vector<std::string> unacknowledged;
    /// None while nothing can be due, so that a quiet store costs nothing.
    std::optional<double> nextLookAt;
    bool isLooking = false;

    Subscription framePhaseEnded;
};

} // namespace Engine
