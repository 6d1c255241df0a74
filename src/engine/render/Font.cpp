/*
 * Looks for a character in several font faces, in their order. Files that can't be loaded are left
 * out, so the line's measures come from the first face that loads.
 */
#include "engine/render/Font.h"

#include "engine/scene/DataReader.h"

Font::Font(const std::vector<std::string>& files)
{
    for (const auto& file : files)
        if (const auto* face = FontFace::Load(file))
            m_Faces.push_back(face);
    // Ascent and LineHeight then keep their defaults.
    if (m_Faces.empty())
        return;
    Ascent = m_Faces.front()->Ascent;
    LineHeight = Ascent + m_Faces.front()->Descent;
}

const FontFace* Font::Find(char32_t character) const
{
    for (const auto* face : m_Faces)
        if (face->Find(character))
            return face;
    return m_Faces.empty() ? nullptr : m_Faces.front();
}

std::shared_ptr<const Font> AssetKind<Font>::Read(const std::filesystem::path& file)
{
    std::vector<std::string> names;
    DataReader().Read(*DataNode::ReadFile(file), TypeOf<std::vector<std::string>>(), &names);
    std::vector<std::string> files;
    // Names in the asset are relative to its own folder, not to the working directory.
    for (const auto& name : names)
        files.push_back((file.parent_path() / name).string());
    return std::make_shared<const Font>(files);
}
