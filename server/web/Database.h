#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

/// An SQLite file.
class Database
{
public:
    /// Bytes that are no text.
    struct Bytes
    {
        std::string_view Data;
    };

    using Value = std::variant<std::string_view, Bytes>;
    using Row = std::vector<std::string>;

    /// Opens the file; makes it when there is none.
    explicit Database(const std::filesystem::path& file);

    /// Runs one statement, with a value for each "?", and gives the rows that it finds or returns.
    std::vector<Row> Run(std::string_view sql, std::initializer_list<Value> values = {});

private:
    int Check(int result) const;

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> m_File;
};

/// Takes back all that was written since it began, unless it's committed.
class Transaction
{
public:
    explicit Transaction(Database& database) : m_Database(database) { m_Database.Run("BEGIN"); }
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    /// Keeps what was written.
    void Commit();

private:
    Database& m_Database;
    bool m_IsOpen = true;
};
