/*
 * Checks the club's bikes and the makers who supply them: signing, improving, offers, research and
 * daily pay. A maker's Seleccionado ties most of it together, since it tells whether he is out, on
 * offer or under contract, and in which quality. Signing writes both the makers and the three
 * bikes, and research and payment depend on that contract. The tests call BikeMaterial and then
 * read the tables themselves, so a change in the wrong row or column shows too.
 */
#include "bike_material.h"

#include "full_disk.h"
#include "milestone_counters.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class BikeTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<BikeMaterial> material{world};

    // Finished research is counted in Hitos, so that table has to be there as well.
    BikeTest() {
        InWorld<MilestoneCounters>(world).CreateTableHitos(world.db);
        for (const int bike : {1, 2, 3}) world.add("Bike", {{"BikeCode", bike}, {"Gama", 1}});
    }
    // The apostrophe in the name would end the text early in a statement that pastes it between
    // quotes. selected is 0 for a maker who is out, -1 for the one on offer and 1 to 3 for the
    // quality under contract.
    void addMaker(int code, int kind = 1, int selected = 0) {
        world.add("SponsorsMaterial", {{"CodigoSponsorMaterial", code},
                                       {"Nombre", "Rueda's " + QString::number(code)},
                                       {"TipoMaterial", kind},
                                       {"Modelo1", "Uno"},
                                       {"Modelo2", "Dos"},
                                       {"Modelo3", "Tres"},
                                       {"Seleccionado", selected}});
    }
    QString bikes(const QString& columns) const {
        return world.text("SELECT group_concat(" + columns + ", ' ') FROM Bike");
    }
    // Row 10 of Finanzas is where the payments for material are booked.
    int account(const QString& column) const {
        return world.value("SELECT " + column + " FROM Finanzas WHERE Indice = 10");
    }
};

// Gives the order of the values in the quality test: in 80,80,85,80,85,85,85 the third, 85, is
// Llano.
const QString seven =
    "MediaMontana || ',' || AltaMontana || ',' || Llano || ',' || Contra || ',' || Paves || ',' || Descenso"
    " || ',' || Sprint";

}  // namespace

TEST_F(BikeTest, EachMakerIsKnownForOneBike) {
    struct Case {
        int maker;
        QString abilities;  // flat, mountain and time trial of each bike
    };
    // Each bike has 10 in its own field, and the maker raises one of them to 12: maker 3 the first
    // bike, 5 the second and 8 the third.
    for (const auto& [maker, abilities] :
         {Case{3, "12-0-0 0-10-0 0-0-10"}, {5, "10-0-0 0-12-0 0-0-10"}, {8, "10-0-0 0-10-0 0-0-12"}}) {
        addMaker(maker);
        // Leftovers of an earlier maker. Signing has to clear them, or Paves and Sprint would not
        // add up to 0 below.
        world.run("UPDATE Bike SET Gama = 4, Paves = 8, Sprint = 8, Llano = 8");
        EXPECT_TRUE(material.SignBikeProvider(world.db, maker));
        EXPECT_EQ(bikes("Llano || '-' || Montana || '-' || Contra"), abilities);
        EXPECT_EQ(world.value("SELECT sum(Paves + Sprint) FROM Bike"), 0);
    }
    const QList<BikeItem> delivered = material.GetBikes(world.db);
    ASSERT_EQ(delivered.size(), 3);
    // Maker 8 signed last. The second bike takes his second model, and his code becomes its
    // ImageCode.
    EXPECT_EQ(delivered[1].Name + delivered[1].Model, "Rueda's 8Dos");
    EXPECT_EQ((std::array{delivered[1].Contract, delivered[1].ImageCode, delivered[1].Gama}),
              (std::array{1, 8, 1}));

    // An unknown maker is refused, and the bikes of maker 8 stay.
    EXPECT_FALSE(material.SignBikeProvider(world.db, 99));
    EXPECT_EQ(material.GetBikes(world.db)[0].ImageCode, 8);
}

TEST_F(BikeTest, EachBikeHasThreeAbilitiesToImprove) {
    struct Case {
        int bike;
        int ability;
        QString column;
    };
    // What an ability number means depends on the bike: 2 is Sprint on bikes 1 and 2 but Llano on
    // bike 3.
    for (const auto& [bike, ability, column] : {Case{1, 1, "Llano"},
                                                {1, 2, "Sprint"},
                                                {1, 3, "Paves"},
                                                {2, 1, "Montana"},
                                                {2, 2, "Sprint"},
                                                {2, 3, "Llano"},
                                                {3, 1, "Contra"},
                                                {3, 2, "Llano"},
                                                {3, 3, "Montana"}}) {
        world.run("UPDATE Bike SET Gama = 1, Llano = 0, Montana = 0, Contra = 0, Paves = 0, Sprint = 0");
        EXPECT_TRUE(material.ImproveBike(world.db, bike, ability));
        const QString where = " FROM Bike WHERE BikeCode = " + QString::number(bike);
        EXPECT_EQ(world.value("SELECT " + column + where), 2) << bike << ability;
        // The sum runs over all three bikes, so 2 means that no other bike or column has gained
        // anything.
        EXPECT_EQ(world.value("SELECT sum(Llano + Montana + Contra + Paves + Sprint) FROM Bike"), 2);
        EXPECT_EQ(world.value("SELECT Gama" + where), 2);
    }
    // 6 is the highest Gama. An improvement beyond it is refused and changes nothing.
    world.run("UPDATE Bike SET Gama = 6");
    EXPECT_FALSE(material.ImproveBike(world.db, 1, 1));
    EXPECT_EQ(bikes("Gama"), "6 6 6");
}

TEST_F(BikeTest, OneMakerStaysOnOffer) {
    for (const int code : {1, 2, 3, 4}) addMaker(code);
    addMaker(11, 2);
    EXPECT_EQ(material.CargarPatrocinadoresMaterialContratados(world.db).CodigoSponsorMaterial, 0);
    {
        // The offer has to be written down before it is shown, or the next visit could bring
        // another one. The block ends the full disk, so the calls after it can write again.
        const FullDisk disk;
        EXPECT_TRUE(material.GetSponsorsMaterial(world.db).isEmpty()) << "an offer that isn't stored is none";
    }
    const auto offers = material.GetSponsorsMaterial(world.db);
    ASSERT_EQ(offers.size(), 3);
    const int offered = offers[0].CodigoSponsorMaterial;
    for (int visit = 0; visit < 5; ++visit) {
        EXPECT_EQ(material.GetSponsorsMaterial(world.db)[0].CodigoSponsorMaterial, offered);
    }
    // Were a second maker marked, the list would hold two codes and not match.
    EXPECT_EQ(world.value("SELECT group_concat(CodigoSponsorMaterial) FROM SponsorsMaterial"
                          " WHERE Seleccionado = -1"),
              offered);
    // This call also gives the maker who is merely on offer. Only a Seleccionado above 0 means a
    // contract.
    EXPECT_EQ(material.CargarPatrocinadoresMaterialContratados(world.db).Seleccionado, -1);
    EXPECT_EQ(material.GetMaterials(world.db, 2, 4, 11).size(), 3);
}

TEST_F(BikeTest, QualityDecidesWhatTheBikesCanDo) {
    addMaker(4);
    addMaker(12, 2, 1);
    // Parts and research from before the contract, on the rows of both makers. Signing has to set
    // them back to 0.
    world.run(
        "UPDATE SponsorsMaterial SET CuadroContra = 5, InvestigandoMontana = 2, TiempoRestanteMontana = 4");
    world.add("Mechanic", {{"Status", 2}, {"StatusType", 22}, {"StatusDays", 4}});
    world.add("Mechanic", {{"Status", 1}, {"StatusType", 30}, {"StatusDays", 4}});

    EXPECT_TRUE(material.SignSponsorContractMaterial(world.db, 4, 1));
    // Read 11Uno4 as Contract 1, Gama 1, model Uno, image 4. In quality 1 the third bike has
    // Contract 0, though it gets a model and abilities like the others.
    EXPECT_EQ(bikes("Contract || Gama || Model || ImageCode"), "11Uno4 11Uno4 01Uno4");
    EXPECT_EQ(bikes(seven), "80,80,85,80,85,85,85 85,85,80,65,70,85,80 75,60,85,85,60,75,70");
    EXPECT_EQ(world.text("SELECT group_concat(Seleccionado || CuadroContra || InvestigandoMontana ||"
                         " TiempoRestanteMontana) FROM SponsorsMaterial"),
              "1000,1000");
    // The mechanic with Status 2 and StatusType 22 is free again, as the research has ended. The
    // other one keeps his 4 days.
    EXPECT_EQ(world.text("SELECT group_concat(Status || StatusType || StatusDays) FROM Mechanic"),
              "000,1304");

    EXPECT_TRUE(material.SignSponsorContractMaterial(world.db, 4, 3));
    EXPECT_EQ(bikes("Contract || Gama || Model"), "13Tres 13Tres 13Tres");
    // The maker of the other kind was under contract too and moves to the new quality along with
    // maker 4.
    EXPECT_EQ(world.text("SELECT group_concat(Seleccionado) FROM SponsorsMaterial"), "3,3");
    // Qualities end at 3. Neither this call nor the one with an unknown maker may touch the bikes.
    EXPECT_FALSE(material.SignSponsorContractMaterial(world.db, 4, 4));
    EXPECT_FALSE(material.SignSponsorContractMaterial(world.db, 99, 2));
    EXPECT_EQ(bikes("Gama"), "3 3 3");

    addMaker(5);
    EXPECT_TRUE(material.SignSponsorContractMaterial(world.db, 5, 2));
    EXPECT_EQ(world.text("SELECT group_concat(Seleccionado) FROM SponsorsMaterial WHERE TipoMaterial = 1"),
              "0,2")
        << "the former maker is out";
}

TEST_F(BikeTest, ResearchEndsOnItsLastDay) {
    addMaker(4);
    EXPECT_FALSE(material.InvestigarComponente(world.db, 1, 2, 3, 7));  // no contract
    material.SignSponsorContractMaterial(world.db, 4, 2);
    // Signing has just filled these columns. From 0, each finished part shows as a plain 1.
    world.run("UPDATE Bike SET Sprint = 0, Contra = 0, MediaMontana = 0");
    // After the bike come the part, the days and the mechanic: bike 1, part 2, 3 days, mechanic 7.
    // Investigando gives back the part and the days left.
    EXPECT_TRUE(material.InvestigarComponente(world.db, 1, 2, 3, 7));
    EXPECT_TRUE(material.InvestigarComponente(world.db, 2, 3, 2, 8));
    EXPECT_TRUE(material.InvestigarComponente(world.db, 3, 1, 2, 9));
    EXPECT_FALSE(material.InvestigarComponente(world.db, 4, 1, 2, 9));
    EXPECT_EQ(material.Investigando(world.db, 1), (std::array{2, 3}));
    EXPECT_EQ(world.value("SELECT CodigoInvestigadorMontana FROM SponsorsMaterial"), 8);

    material.ActualizarInvestigaciones(world.db);
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 0);
    material.ActualizarInvestigaciones(world.db);
    // Two updates finish the two researches of 2 days: part 3 gives bike 2 its MediaMontana, part
    // 1 gives bike 3 its Contra. Bike 1 needs the third update.
    EXPECT_EQ(bikes("Sprint || Contra || MediaMontana"), "000 001 010");
    material.ActualizarInvestigaciones(world.db);
    // One update more than needed: finished research must not pay out again.
    material.ActualizarInvestigaciones(world.db);
    EXPECT_EQ(bikes("Sprint || Contra || MediaMontana"), "100 001 010");
    EXPECT_EQ(world.text("SELECT CambiosEstandar || RuedasMontana || CuadroContra || CuadroEstandar"
                         " FROM SponsorsMaterial"),
              "1110");
    EXPECT_EQ(material.Investigando(world.db, 1), (std::array{0, 0}));
    // The messages stand in the order of finishing. Bikes 3 and 2 end on the same day, bike 1 a
    // day later.
    EXPECT_EQ(world.text("SELECT group_concat(valor1 || ' ' || valor2) FROM Mensajes"),
              "txtBiciEspecialidadContra txtContra,txtBiciEspecialidadMontana txtMidMountain,"
              "txtBiciEstandar txtSprint");
    EXPECT_EQ(world.text("SELECT DISTINCT TitleStringCode || ' ' || DescriptionStringCode || ' ' || Sender ||"
                         " ' ' || Date FROM Mensajes"),
              "msgTMaterialInvestigado msgCMaterialInvestigado Manager 2/1");
    EXPECT_EQ(world.value("SELECT VecesConseguido FROM Hitos WHERE Nombre = 'txtInvestigacionesMaterial'"),
              3);
}

TEST_F(BikeTest, TheMakerIsPaidDaily) {
    addMaker(4, 1, -1);
    // A maker on offer costs nothing yet, so the first payment leaves the account at 0.
    EXPECT_EQ(material.ApagarporMaterial(world.db), 0);
    material.PagarMaterial(world.db);
    EXPECT_EQ(account("Temporada"), 0);
    material.SignSponsorContractMaterial(world.db, 4, 3);
    EXPECT_EQ(material.ApagarporMaterial(world.db), 20000);
    material.PagarMaterial(world.db);
    EXPECT_EQ(account("Temporada"), -20000);
    EXPECT_EQ(account("Dia"), -20000);
}
