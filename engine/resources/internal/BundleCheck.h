#pragma once

#include "engine/resources/internal/BundleTable.h"
#include "engine/text/Hashes.h"

#include <optional>

namespace Engine {

/// Checks every byte of a bundle that comes piece by piece, and keeps only its table.
class BundleCheck {
public:
    /// Throws `BundleFault` as soon as the bytes can't be those of a bundle.
    void Add(std::string_view piece);
    bool IsWhole() const { return table && next == table->entries.size(); }

private:
    void TakeHead(std::string_view& piece);
    void TakeAssets(std::string_view& piece);

    std::string head;
    std::optional<BundleTable> table;
    size_t next = 0; // the asset that is coming
    uint64_t received = 0; // bytes of it
    std::optional<Hasher> hasher;
};

} // namespace Engine
