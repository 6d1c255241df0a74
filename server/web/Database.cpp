#include "server/web/Database.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

#include <sqlite3.h>

Database::Database(const std::filesystem::path& file) : m_File(nullptr, sqlite3_close)
{
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    m_File.reset(opened);
    Check(result);
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = NORMAL");
}

static int Bind(sqlite3_stmt* statement, int place, const Database::Value& value)
{
    if (const auto* text = std::get_if<std::string_view>(&value))
        return sqlite3_bind_text64(statement, place, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
    const auto bytes = std::get<Database::Bytes>(value).Data;
    return sqlite3_bind_blob64(statement, place, bytes.data(), bytes.size(), SQLITE_STATIC);
}

static Database::Row ReadRow(sqlite3_stmt* statement)
{
    Database::Row row;
    for (int i = 0; i < sqlite3_column_count(statement); ++i)
    {
        const auto* data = static_cast<const char*>(sqlite3_column_blob(statement, i));
        row.emplace_back(data, data ? static_cast<std::size_t>(sqlite3_column_bytes(statement, i)) : 0);
    }
    return row;
}

std::vector<Database::Row> Database::Run(std::string_view sql, std::initializer_list<Value> values)
{
    sqlite3_stmt* prepared = nullptr;
    Check(sqlite3_prepare_v2(m_File.get(), sql.data(), static_cast<int>(sql.size()), &prepared, nullptr));
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement(prepared, sqlite3_finalize);
    int place = 0;
    for (const auto& value : values)
        Check(Bind(prepared, ++place, value));

    std::vector<Row> rows;
    while (Check(sqlite3_step(prepared)) == SQLITE_ROW)
        rows.push_back(ReadRow(prepared));
    return rows;
}

int Database::Check(int result) const
{
    if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE)
        throw InvalidOperation(std::string("The database fails: ") + sqlite3_errmsg(m_File.get()));
    return result;
}

Transaction::~Transaction()
{
    if (m_IsOpen)
        Guard(nullptr, [this] { m_Database.Run("ROLLBACK"); });
}

void Transaction::Commit()
{
    m_Database.Run("COMMIT");
    m_IsOpen = false;
}
