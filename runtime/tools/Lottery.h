#pragma once

#include "engine/math/Random.h"

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

/// Draws items by chance, each by its own weight. An item may hold several tickets. Weights are taken as they are.
template <class T> class Lottery {
public:
    struct Ticket {
        T obj;
        float weightedChance;

        /// What `chanceModifier` makes of the weight, if there is one.
        float GetModifiedWeightedChance(const std::function<float(const T&, float)>& chanceModifier) const
        {
            return chanceModifier ? chanceModifier(obj, weightedChance) : weightedChance;
        }
    };
    using ChanceModifierAction = std::function<float(const T& item, float weightedChance)>;

    Lottery() = default;
    /// The same tickets, without the modifier.
    Lottery(const Lottery& source)
        : tickets(source.tickets)
    {
    }
    Lottery& operator=(const Lottery&) = delete;
    /// One ticket of weight 1 for each item.
    explicit Lottery(const std::vector<T>& source)
    {
        for (const T& item : source)
            Add(1.0f, item);
    }
    virtual ~Lottery() = default;

    void Add(float weightedChance, T item) { tickets.push_back({std::move(item), weightedChance}); }
    /// The first ticket of the item.
    void Remove(const T& item)
    {
        const auto place = Find(item);
        if (place != tickets.end())
            tickets.erase(place);
    }
    void Clear() { tickets.clear(); }
    int32_t Count() const { return static_cast<int32_t>(tickets.size()); }
    bool Contains(const T& item) const { return const_cast<Lottery*>(this)->Find(item) != tickets.end(); }
    void CopyFromOther(const Lottery& other) { tickets = std::vector<Ticket>(other.tickets); }

    /// Draws one number, even when there is no ticket; then the answer is the default of `T`. A draw of exactly 0 goes
    /// to the first ticket, whatever its weight.
    T PickRandomItem(bool remove)
    {
        const float target = GetNextRandomFloat() * GetFullWeight();
        float sum = 0.0f;
        for (auto ticket = tickets.begin(); ticket != tickets.end(); ++ticket) {
            sum += ticket->GetModifiedWeightedChance(ChanceModifier);
            if (target <= sum) {
                T item = ticket->obj;
                if (remove)
                    tickets.erase(ticket);
                return item;
            }
        }
        return T();
    }

    /// Asked for every weight, twice in a draw: it has to give the same answer both times.
    ChanceModifierAction ChanceModifier;

protected:
    /// 0..1, both ends possible.
    virtual float GetNextRandomFloat() { return Engine::Random::Value(); }

private:
    auto Find(const T& item)
    {
        return std::find_if(tickets.begin(), tickets.end(), [&](const Ticket& ticket) { return ticket.obj == item; });
    }
    float GetFullWeight() const
    {
        float weight = 0.0f;
        for (const Ticket& ticket : tickets)
            weight += ticket.GetModifiedWeightedChance(ChanceModifier);
        return weight;
    }

    std::vector<Ticket> tickets;
};
