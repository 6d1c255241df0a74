#pragma once

#include "server/web/RecordTable.h"
#include "web/records/Player.h"

/// What the web server in a folder keeps of a player, for a test to set the stage with between two requests.
class ServerBooks
{
public:
    ServerBooks(const std::filesystem::path& folder, std::string playerId)
        : m_Database(folder / "server.sqlite")
        , m_PlayerId(std::move(playerId))
    {
    }

    /// Change the player, and the cards that he is offered.
    void ChangePlayer(const std::function<void(Models::Player&)>& change) { Change("player", change); }
    void ChangeOffers(const std::function<void(Models::CardShop&)>& change) { Change("card_shop", change); }

private:
    template <class Record> void Change(std::string kind, const std::function<void(Record&)>& change)
    {
        const RecordTable<Record> table(m_Database, std::move(kind));
        auto record = table.Find(m_PlayerId).value();
        change(record);
        table.Save(m_PlayerId, record);
    }

    Database m_Database;
    std::string m_PlayerId;
};
