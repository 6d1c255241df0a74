#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <string>

class Image;
class Label;

/// An icon with a text that looks like an item of a list without being one.
class FakeUIItem : public Component
{
public:
    void SetIcon(const Asset<Texture>& icon);
    void SetText(std::string text);

    DESCRIBE_AFTER(Component, FakeUIItem, m_Image, m_Text)

private:
    Ref<Image> m_Image;
    Ref<Label> m_Text;
};
