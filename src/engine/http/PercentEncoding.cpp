#include "engine/http/PercentEncoding.h"

#include <algorithm>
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

std::string PercentDecode(std::string_view text)
{
    if (text.empty())
        return {};
    int length = 0;
    const std::unique_ptr<char, void (*)(void*)> decoded(
        curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length), curl_free);
    return {decoded.get(), static_cast<std::size_t>(length)};
}

std::string EncodeForm(std::span<const std::pair<std::string, std::string>> fields)
{
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + PercentEncode(name) + "=" + PercentEncode(value);
    return form;
}

std::vector<std::pair<std::string, std::string>> DecodeForm(std::string_view form)
{
    const auto decode = [](std::string text) {
        std::ranges::replace(text, '+', ' '); // as browsers write it
        return PercentDecode(text);
    };
    std::vector<std::pair<std::string, std::string>> fields;
    while (!form.empty())
    {
        const auto field = form.substr(0, form.find('&'));
        form.remove_prefix(std::min(field.size() + 1, form.size()));
        const auto name = field.substr(0, field.find('='));
        if (!field.empty())
            fields.emplace_back(decode(std::string(name)),
                                decode(std::string(field.substr(std::min(name.size() + 1, field.size())))));
    }
    return fields;
}
