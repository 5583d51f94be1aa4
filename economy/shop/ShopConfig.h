#pragma once

#include "economy/purchasing/Purchase.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

namespace KorvaneModules::Shop {

class IShopEntry {
public:
    virtual ~IShopEntry() = default;

    /// How often a player has bought it is stored under this name.
    virtual const std::string& Id() const = 0;
    virtual void SetId(std::string value) = 0;
    virtual const Ref<Purchasing::Purchase>& GetPurchase() const = 0;
    virtual void SetPurchase(Ref<Purchasing::Purchase> value) = 0;
    /// How often one player can buy it; below 0 without end.
    virtual int32_t PurchaseLimit() const = 0;
    virtual void SetPurchaseLimit(int32_t value) = 0;
};

/// One offer. Its copies point to the same `Purchase` object, by which the shop knows which offer a player has bought.
class ShopEntry final : public IShopEntry {
public:
    ShopEntry() = default;
    ShopEntry(std::string id, std::string styleId, Ref<Purchasing::Purchase> purchase, int32_t purchaseLimit = -1);

    const std::string& Id() const override { return id; }
    void SetId(std::string value) override { id = std::move(value); }
    const Ref<Purchasing::Purchase>& GetPurchase() const override { return purchase; }
    void SetPurchase(Ref<Purchasing::Purchase> value) override { purchase = std::move(value); }
    int32_t PurchaseLimit() const override { return purchaseLimit; }
    void SetPurchaseLimit(int32_t value) override { purchaseLimit = value; }
    /// Names the template that shows it in the list, in `VisualShopItemDatabase`.
    const std::string& StyleId() const { return styleId; }
    void SetStyleId(std::string value) { styleId = std::move(value); }

    static void Describe(TypeDescription<ShopEntry>& type);

private:
    std::string id;
    std::string styleId;
    Ref<Purchasing::Purchase> purchase;
    int32_t purchaseLimit = -1;
};

/// The configuration's module "Shop".
struct ShopConfig {
    /// Ids of the offers that the shop shows at first; all others come with its button for more.
    std::vector<std::string> HighlightedEntries;
    /// All offers, in the order in which they are shown.
    std::vector<ShopEntry> Entries;

    /// Takes out each offer with a reward that nobody can be given, and tells which and why.
    static std::vector<std::string> Mend(ShopConfig& module, const ShopConfig& shipped);
    static void Describe(TypeDescription<ShopConfig>& type);
};

/// Why a player would pay for nothing, or get less than was promised; empty when all of it can be given.
std::string FaultOfRewards(const Ref<Purchasing::Purchase>& purchase);

using IShopConfigGetter = PuzzleGames::Configuration::IConfigGetter<ShopConfig>;

/// A sample, made anew at each call. Its bombs, rockets and "UnlimitedLives" are not of this game.
class ShopConfigMock final : public IShopConfigGetter {
public:
    Ref<ShopConfig> Get() const override;
};

} // namespace KorvaneModules::Shop
