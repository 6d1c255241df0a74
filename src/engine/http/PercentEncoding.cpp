#include "engine/http/PercentEncoding.h"

#include <curl/curl.h>
#include <memory>

std::string PercentEncode(std::string_view text)
{
    if (text.empty())
        return {}; // the library would look for its end
    const std::unique_ptr<char, void (*)(void*)> encoded(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return encoded.get();
}

std::string EncodeForm(std::span<const std::pair<std::string, std::string>> fields)
{
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + PercentEncode(name) + "=" + PercentEncode(value);
    return form;
}
