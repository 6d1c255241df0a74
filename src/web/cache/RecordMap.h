#pragma once

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/TypeName.h"
#include "web/records/Record.h"

/// Records by the member that tells them apart, as in `RecordMap<&Models::Weapon::Id>`, in the order in which the
/// service sent them. A copy shares the entries, and keeps them when the original gets others at the next login.
template <auto id> class RecordMap;

template <class Record, class Id, Id Record::*id> class RecordMap<id>
{
    using Key = std::conditional_t<std::is_integral_v<Id>, Id, std::string>;
    using Entries = OrderedMap<Key, std::shared_ptr<Record>>;
    using KeyView = typename Entries::KeyView;

public:
    RecordMap() = default;

    /// Takes a list of the service. A record without an id, or with one that came before, costs a warning and is left
    /// out.
    RecordMap(const Models::ListOf<Record>& records)
    {
        for (const auto& record : records)
            if (!Add(record))
                Log::Warning(
                    Format("Skipped a {0} whose id \"{1}\" is missing or taken", TypeName<Record>(), (*record).*id));
    }

    /// The record with this id, or null; a missing id finds none.
    std::shared_ptr<Record> Find(const std::optional<KeyView>& key) const
    {
        const auto* const record = key ? m_Entries->Find(*key) : nullptr;
        return record ? *record : nullptr;
    }

    /// The record with this id; raises MissingKey when there is none.
    std::shared_ptr<Record> At(const KeyView& key) const { return m_Entries->At(key); }

    /// Whether there is a record with this id.
    bool Contains(const std::optional<KeyView>& key) const { return key && m_Entries->Contains(*key); }

    /// Adds a record at the end; false when it has no id or another has the same.
    bool Add(const std::shared_ptr<Record>& record)
    {
        const std::optional<Key>& key = (*record).*id;
        if (!key || Contains(*key))
            return false;
        m_Entries->Insert(*key, record);
        return true;
    }

    /// Removes the record with this id; false when there is none.
    bool Remove(const KeyView& key) { return m_Entries->Erase(key); }

    std::size_t size() const { return m_Entries->size(); }
    bool empty() const { return m_Entries->empty(); }
    auto begin() const { return std::as_const(*m_Entries).begin(); }
    auto end() const { return std::as_const(*m_Entries).end(); }

private:
    std::shared_ptr<Entries> m_Entries = std::make_shared<Entries>();
};
