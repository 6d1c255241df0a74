/*
 * Parses the stored JSON text with the keys of the web records, turning a failed read into null.
 */
#include "core/settings/AppConfigContainer.h"

#include "engine/base/Json.h"
#include "web/records/RecordKeys.h"
#include "web/records/Session.h"

std::shared_ptr<Models::AppConfig> AppConfigContainer::GetAsAppConfig() const
{
    return ReadWebJson<std::shared_ptr<Models::AppConfig>>(AppConfigJson, RECORD_KEYS).value_or(nullptr);
}
