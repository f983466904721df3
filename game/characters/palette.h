#pragma once
#include "engine/content/fields.h"

enum class Type_Collection_Color {
    Default, ///< the plain colours of hair
    Collection_Skin,
    Collection_Eye,
    Collection_Gradient, ///< hair: the plain colours, then those that fade into another
    Collection_Hair_Salon
};

/// One palette of content/looks/colors.json. Players' looks remember a colour by the number that it has there.
class Data_Collection_Color
{
public:
    struct Paint
    {
        Color m_Color_1, m_Color_2; ///< at the upper and the lower edge
        bool is_Gradient_Color = false, is_Hide_In_Dressing_Room = false;
    };
    /// Throws Content_Error.
    static Paint Read(const Json& text);
    static const Data_Collection_Color& Get(Type_Collection_Color type);
    /// How many plain colours hair has; the numbers from there on are gradients.
    static int Get_Max_Color_Default();

    /// Numbers begin anew after the last; none is the first.
    const Paint& Get_Arr_Color(int id_Color) const;
    /// The numbers of those that the dress-up room offers.
    const std::vector<int>& Get_Shown() const { return m_Shown; }
    int Get_Random_Color() const; ///< one of those

private:
    explicit Data_Collection_Color(const Json& list, bool has_Gradients);
    std::vector<Paint> m_All_Colors;
    std::vector<int> m_Shown;
};
