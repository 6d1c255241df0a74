#pragma once

#include "engine/render/FontFace.h"
#include "engine/scene/Resources.h"

/// Font files in order of preference: the first one that has a character shows it.
class Font
{
public:
    /// Takes the files by their paths.
    explicit Font(const std::vector<std::string>& files);

    /// The font that shows a character; the first one, with an empty box, when none has it. Null if there are no fonts.
    const FontFace* Find(char32_t character) const;

    float Ascent = 0.93f;     ///< from the base line to the top of a line, in ems
    float LineHeight = 1.17f; ///< in ems

private:
    std::vector<const FontFace*> m_Faces;
};

template <> struct AssetKind<Font>
{
    static constexpr std::string_view FOLDER = "fonts";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Font> Read(const std::filesystem::path& file);
};
