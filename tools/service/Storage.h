#pragma once

#include <filesystem>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>
#include <vector>

struct sqlite3;

namespace DevelopmentService {

using Json = nlohmann::ordered_json;

/// All that the service remembers: JSON documents by shelf and key. A shelf needs no declaring. The running service
/// and its commands are processes of their own, and meet only here. Throws when the disk fails.
class Storage {
public:
    /// What is changed while one lives is kept as a whole by `Commit`, or not at all.
    class Transaction {
    public:
        explicit Transaction(Storage& storage);
        Transaction(const Transaction&) = delete;
        ~Transaction();
        void Commit();

    private:
        Storage& storage;
        bool isCommitted = false;
    };

    explicit Storage(const std::filesystem::path& folder);

    std::optional<Json> Find(const std::string& shelf, const std::string& key);
    /// In the order in which the keys were first put.
    std::vector<std::pair<std::string, Json>> All(const std::string& shelf);
    void Put(const std::string& shelf, const std::string& key, const Json& document);
    /// Under a key of its own.
    void Append(const std::string& shelf, const Json& document);
    /// False when there was none.
    bool Remove(const std::string& shelf, const std::string& key);

    /// A folder for what is too large for a document.
    std::filesystem::path Folder(const std::string& name) const;

private:
    using Row = std::vector<std::string>;

    std::vector<Row> Run(const char* statement, const std::vector<std::string>& values = {});

    const std::filesystem::path folder;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> database;
};

/// Without spaces; bytes that are no UTF-8 are replaced.
std::string ToText(const Json& document);

} // namespace DevelopmentService
