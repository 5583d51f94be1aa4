#pragma once

#include <cstddef>
#include <functional>
#include <iterator>
#include <utility>
#include <vector>

namespace KorvaneModules::RuntimeTools {

/// What is in a folder. Making it reads nothing; each walk reads the folder as it is when the walk begins.
template <class Entry> class Listing {
public:
    class Walk {
    public:
        using value_type = Entry;
        using difference_type = std::ptrdiff_t;

        explicit Walk(std::vector<Entry> entries)
            : entries(std::move(entries))
        {
        }
        const Entry& operator*() const { return entries[position]; }
        Walk& operator++()
        {
            ++position;
            return *this;
        }
        void operator++(int) { ++position; }
        bool operator==(std::default_sentinel_t) const { return position == entries.size(); }

    private:
        std::vector<Entry> entries;
        size_t position = 0;
    };

    explicit Listing(std::function<std::vector<Entry>()> read)
        : read(std::move(read))
    {
    }

    Walk begin() const { return Walk(read()); }
    std::default_sentinel_t end() const { return {}; }
    std::vector<Entry> ToList() const { return read(); }

private:
    std::function<std::vector<Entry>()> read;
};

} // namespace KorvaneModules::RuntimeTools
