#include "server/rooms/RoomFilter.h"

#include "engine/base/Errors.h"
#include "engine/base/Regex.h"

#include <sqlite3.h>

using namespace Realtime;

// The condition comes from players. It is put into the statement as a text, so it must not be able to end its brackets,
// and SQLite lets it do no more than compare the columns of a table that has nothing but the rooms.

static constexpr int MOST_STEPS = 1'000'000; // of SQLite's own machine, which takes some milliseconds for them

using Database = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

/// Whether all brackets and quotes end as they should, and there is neither a comment nor a second statement.
static bool IsPlain(const std::string& condition)
{
    static const Regex plain(R"(^((?:[^()'"`\[;/-]|-(?!-)|'[^']*'|"[^"]*"|\((?1)\))*+)$)");
    return plain.Matches(condition);
}

static Statement Prepare(const Database& database, const std::string& sql)
{
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(database.get(), sql.c_str(), -1, &statement, nullptr) != SQLITE_OK)
        throw ParseError("This is no condition on rooms: " + std::string(sqlite3_errmsg(database.get())));
    return {statement, &sqlite3_finalize};
}

static void Bind(const Statement& statement, int place, const Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        sqlite3_bind_text(statement.get(), place, text->data(), static_cast<int>(text->size()), SQLITE_TRANSIENT);
    else if (const auto* number = std::get_if<int32_t>(&value))
        sqlite3_bind_int(statement.get(), place, *number);
    else if (const auto* byte = std::get_if<uint8_t>(&value))
        sqlite3_bind_int(statement.get(), place, *byte);
    else if (const auto* flag = std::get_if<bool>(&value))
        sqlite3_bind_int(statement.get(), place, *flag);
    else if (const auto* decimal = std::get_if<float>(&value))
        sqlite3_bind_double(statement.get(), place, *decimal);
    else
        sqlite3_bind_null(statement.get(), place);
}

static void FillTable(const Database& database, const std::vector<RoomInfo>& rooms,
                      const std::vector<std::string>& keys)
{
    std::string columns;
    std::string places;
    for (const auto& key : keys)
    {
        columns += (columns.empty() ? "\"" : ", \"") + key + '"';
        places += places.empty() ? "?" : ", ?";
    }
    sqlite3_step(Prepare(database, "CREATE TABLE rooms (" + columns + ")").get());
    const auto insert = Prepare(database, "INSERT INTO rooms VALUES (" + places + ")");
    for (const auto& room : rooms)
    {
        for (std::size_t i = 0; i < keys.size(); ++i)
        {
            const auto found = room.CustomProperties.find(keys[i]);
            Bind(insert, static_cast<int>(i) + 1, found == room.CustomProperties.end() ? Value() : found->second);
        }
        sqlite3_step(insert.get());
        sqlite3_reset(insert.get());
    }
}

/// Allows one query of the rooms, and in it nothing but their columns: no functions, no further queries.
static int Authorize(void* queries, int action, const char*, const char*, const char*, const char*)
{
    const bool isAllowed = action == SQLITE_READ || (action == SQLITE_SELECT && ++*static_cast<int*>(queries) == 1);
    return isAllowed ? SQLITE_OK : SQLITE_DENY;
}

std::vector<RoomInfo> FilterRooms(const std::vector<RoomInfo>& rooms, const std::string& condition,
                                  const std::vector<std::string>& keys)
{
    if (!IsPlain(condition))
        throw ParseError("This is no plain condition on rooms: " + condition);

    sqlite3* opened = nullptr;
    sqlite3_open(":memory:", &opened);
    const Database database(opened, &sqlite3_close);
    FillTable(database, rooms, keys);

    int queries = 0;
    sqlite3_db_config(opened, SQLITE_DBCONFIG_DQS_DML, 0, nullptr); // an unknown column isn't a text
    sqlite3_set_authorizer(opened, &Authorize, &queries);
    sqlite3_progress_handler(
        opened, MOST_STEPS, [](void*) { return 1; }, nullptr);
    const auto query = Prepare(database, "SELECT rowid FROM rooms WHERE (" + condition + ")");

    std::vector<RoomInfo> found;
    int result = sqlite3_step(query.get());
    for (; result == SQLITE_ROW; result = sqlite3_step(query.get()))
        found.push_back(rooms.at(sqlite3_column_int(query.get(), 0) - 1)); // the rows are counted from 1
    if (result != SQLITE_DONE)
        throw ParseError("This condition takes too long: " + condition);
    return found;
}
