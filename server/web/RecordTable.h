#pragma once

#include "engine/base/Json.h"
#include "server/web/Database.h"
#include "web/records/RecordKeys.h"

/// The records of one kind, each under an id, stored as the API sends them.
template <class Record> class RecordTable
{
public:
    RecordTable(Database& database, std::string kind) : m_Database(database), m_Kind(std::move(kind)) {}

    /// The record under an id, if there is one.
    std::optional<Record> Find(std::string_view id) const
    {
        const auto rows = m_Database.Run("SELECT json FROM records WHERE kind = ? AND id = ?", {m_Kind, id});
        return rows.empty() ? std::nullopt : ReadWebJson<Record>(rows[0][0], RECORD_KEYS);
    }

    /// All records that can be read, the oldest first.
    std::vector<Record> All() const
    {
        std::vector<Record> records;
        for (const auto& row : m_Database.Run("SELECT json FROM records WHERE kind = ? ORDER BY rowid", {m_Kind}))
            if (auto record = ReadWebJson<Record>(row[0], RECORD_KEYS))
                records.push_back(std::move(*record));
        return records;
    }

    /// Stores a record under an id, in place of the one before.
    void Save(std::string_view id, const Record& record) const
    {
        m_Database.Run("INSERT INTO records (kind, id, json) VALUES (?, ?, ?) "
                       "ON CONFLICT DO UPDATE SET json = excluded.json",
                       {m_Kind, id, WriteWebJson(record, RECORD_KEYS)});
    }

    /// Removes the record under an id.
    void Erase(std::string_view id) const
    {
        m_Database.Run("DELETE FROM records WHERE kind = ? AND id = ?", {m_Kind, id});
    }

private:
    Database& m_Database;
    const std::string m_Kind;
};
