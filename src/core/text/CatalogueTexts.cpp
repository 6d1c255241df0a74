#include "core/text/CatalogueTexts.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/Utf.h"

std::string CatalogueTexts::NameKey(const std::string& name)
{
    return "catalogue." + ReplaceAll(ToLower(name), " ", "_");
}

std::string CatalogueTexts::DescriptionKey(const std::string& name)
{
    return NameKey(name) + ".description";
}

std::string CatalogueTexts::Name(const std::optional<std::string>& name)
{
    return name ? LocalisationManager::GetWithDefault(NameKey(*name), *name) : "";
}

std::string CatalogueTexts::Description(const std::optional<std::string>& name,
                                        const std::optional<std::string>& description)
{
    return description ? LocalisationManager::GetWithDefault(DescriptionKey(name.value_or("")), *description) : "";
}
