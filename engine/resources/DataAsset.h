#pragma once

#include "engine/types/TypeInfo.h"

#include <string>

namespace Engine {

/// Base of authored records that are files of their own. The same object at every load; it serves as a map key.
class DataAsset {
public:
    DataAsset() = default;
    DataAsset(const DataAsset&) = delete;
    DataAsset& operator=(const DataAsset&) = delete;
    virtual ~DataAsset() = default;

    /// File name without folder and ending.
    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

    /// After all fields have been filled from the file.
    virtual void AfterLoad() { }
    virtual void BeforeSave() { }

    static void Describe(TypeDescription<DataAsset>& type);

private:
    std::string name;
};

} // namespace Engine
