#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Asset.h"

#include <string>
#include <vector>

class ModelRenderer;
struct Skin;

/// The paths of the skins for each kind of thing; the id of a skin fills them.
namespace SkinPaths
{
constexpr std::string_view CHARACTERS = "Skins/Characters/{0}";
constexpr std::string_view HANDS = "Skins/Hands/{0}";
constexpr std::string_view FIRST_PERSON_WEAPONS = "Skins/Weapons/FP/{0}";
constexpr std::string_view THIRD_PERSON_WEAPONS = "Skins/Weapons/TP/{0}";
}

/// Dresses the renderers of one thing in a skin, and gives them their own look back.
class SkinWearer
{
public:
    /// Takes one of the SkinPaths.
    explicit SkinWearer(std::string_view paths) : m_Paths(paths) {}

    /// Changes to a skin, which shows as soon as it is loaded; an empty id only takes the present one off.
    void Wear(const std::string& skinId, const std::vector<Ref<ModelRenderer>>& renderers);

    /// Takes the skin off, if one is worn.
    void TakeOff();

    /// The skin that is worn; empty for none.
    const std::string& SkinId() const { return m_SkinId; }

private:
    std::string_view m_Paths;
    std::string m_SkinId;
    std::vector<Ref<ModelRenderer>> m_Renderers;
    std::vector<Asset<Skin>> m_OwnLooks; ///< of each of them
};
