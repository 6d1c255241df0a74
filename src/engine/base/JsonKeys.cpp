#include "engine/base/JsonKeys.h"

#include <cctype>

const JsonKeys JsonKeys::NAMES;

JsonKeys::JsonKeys(std::vector<Exception> exceptions) : m_Exceptions(std::move(exceptions)) {}

const std::vector<std::string>& JsonKeys::Of(const Type& record) const
{
    const std::lock_guard lock(m_Mutex);
    const auto [known, isNew] = m_Known.try_emplace(&record);
    if (isNew)
        std::ranges::transform(record.Fields, std::back_inserter(known->second),
                               [&](const Field& field) { return KeyOf(field); });
    return known->second;
}

/// Cuts a name into words, as in AISpawnMode, and joins them: ai_spawn_mode.
static std::string JoinWords(std::string_view name)
{
    std::string key;
    for (std::size_t i = 0; i < name.size(); ++i)
    {
        const bool isCapital = std::isupper(name[i]);
        const bool followsSmall = i > 0 && !std::isupper(name[i - 1]);
        const bool precedesSmall = i + 1 < name.size() && std::islower(name[i + 1]);
        if (i > 0 && isCapital && (followsSmall || precedesSmall))
            key += '_';
        key += static_cast<char>(std::tolower(name[i]));
    }
    return key;
}

std::string JsonKeys::KeyOf(const Field& field) const
{
    if (!m_Exceptions)
        return std::string(field.Name);
    const auto record = field.Class.substr(field.Class.rfind(':') + 1);
    const auto isException = [&](const Exception& exception) {
        return exception.Record == record && exception.Member == field.Name;
    };
    const auto exception = std::ranges::find_if(*m_Exceptions, isException);
    return exception == m_Exceptions->end() ? JoinWords(field.Name) : std::string(exception->Key);
}
