/*
 * Keeps JSON documents in one SQLite table, a row for each pair of shelf and key. `Run` binds the
 * values, gathers the rows as text and turns a failed statement into an exception; the other
 * methods build on it. A `Transaction` brackets what is called on its `Storage` while it lives.
 * Two can't overlap on one `Storage`, as SQLite refuses a BEGIN within a transaction.
 */
#include "tools/service/Storage.h"

#include "tools/service/Secrets.h"

#include <sqlite3.h>
#include <stdexcept>

namespace DevelopmentService {

namespace {

constexpr int Patience = 10'000; // milliseconds, for another process that is writing

} // namespace

Storage::Transaction::Transaction(Storage& storage)
    : storage(storage)
{
    // IMMEDIATE takes the write lock here, waiting up to `Patience`, so no other process can write
    // between a read and a write that follow.
    storage.Run("BEGIN IMMEDIATE");
}

Storage::Transaction::~Transaction()
{
    // Calls SQLite directly: `Run` may throw, and an exception that leaves a destructor ends the
    // program.
    if (!isCommitted)
        sqlite3_exec(storage.database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

void Storage::Transaction::Commit()
{
    storage.Run("COMMIT");
    // Set only after COMMIT has succeeded; if that throws, the destructor still rolls back.
    isCommitted = true;
}

Storage::Storage(const std::filesystem::path& folder)
    : folder(folder)
    , database(nullptr, &sqlite3_close)
{
    sqlite3* opened = nullptr;
    const int result = sqlite3_open((folder / "state.sqlite").c_str(), &opened);
    // Owned before the check, because SQLite mostly gives a handle even when opening fails, and
    // that has to be closed too.
    database.reset(opened);
    if (result != SQLITE_OK)
        throw std::runtime_error("The state in " + folder.string() + " can't be opened: " + sqlite3_errstr(result));
    sqlite3_busy_timeout(opened, Patience);
    // The state has to survive the process, not the machine: no answer waits for the disk.
    Run("PRAGMA synchronous = OFF");
    Run("CREATE TABLE IF NOT EXISTS documents (shelf TEXT, key TEXT, document TEXT, UNIQUE (shelf, key))");
}

std::vector<Storage::Row> Storage::Run(const char* statement, const std::vector<std::string>& values)
{
    sqlite3_stmt* prepared = nullptr;
    int result = sqlite3_prepare_v2(database.get(), statement, -1, &prepared, nullptr);
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owned(prepared, &sqlite3_finalize);
    // Parameters count from 1. SQLITE_STATIC makes no copies, which holds because `values`
    // outlives the statement.
    for (int i = 0; i < std::ssize(values) && result == SQLITE_OK; ++i)
        result = sqlite3_bind_text64(prepared, i + 1, values[i].data(), values[i].size(), SQLITE_STATIC, SQLITE_UTF8);

    std::vector<Row> rows;
    if (result == SQLITE_OK) {
        while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
            Row& row = rows.emplace_back();
            for (int column = 0; column < sqlite3_column_count(prepared); ++column)
                row.emplace_back(reinterpret_cast<const char*>(sqlite3_column_text(prepared, column)));
        }
    }
    // A failed prepare, bind or step ends up here; rows read before an error are dropped.
    if (result != SQLITE_DONE)
        throw std::runtime_error("The state in " + folder.string() + " can't be used: " + sqlite3_errstr(result));
    return rows;
}

std::optional<Json> Storage::Find(const std::string& shelf, const std::string& key)
{
    const std::vector<Row> rows = Run("SELECT document FROM documents WHERE shelf = ? AND key = ?", {shelf, key});
    if (rows.empty())
        return std::nullopt;
    return Json::parse(rows[0][0]);
}

std::vector<std::pair<std::string, Json>> Storage::All(const std::string& shelf)
{
    std::vector<std::pair<std::string, Json>> all;
    // `Put` updates a row in place, so a changed document keeps its rowid and its position; one
    // removed and put again comes last.
    for (const Row& row : Run("SELECT key, document FROM documents WHERE shelf = ? ORDER BY rowid", {shelf}))
        all.emplace_back(row[0], Json::parse(row[1]));
    return all;
}

void Storage::Put(const std::string& shelf, const std::string& key, const Json& document)
{
    Run("INSERT INTO documents VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET document = excluded.document",
        {shelf, key, ToText(document)});
}

void Storage::Append(const std::string& shelf, const Json& document)
{
    Put(shelf, NewId(), document);
}

bool Storage::Remove(const std::string& shelf, const std::string& key)
{
    // RETURNING yields a row for a deleted document, which is how `Run` can tell a hit from a
    // miss.
    return !Run("DELETE FROM documents WHERE shelf = ? AND key = ? RETURNING key", {shelf, key}).empty();
}

std::filesystem::path Storage::Folder(const std::string& name) const
{
    std::filesystem::create_directories(folder / name);
    return folder / name;
}

std::string ToText(const Json& document)
{
    return document.dump(-1, ' ', false, Json::error_handler_t::replace);
}

} // namespace DevelopmentService
